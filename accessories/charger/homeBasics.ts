/*
 * Fills the shared basics with time zone register 17 and the firmware version.
 */
import { sent, show } from '../../device/rows.ts'
import { basics, timeZone } from './basics.ts'
import { firmware } from './orders.ts'

/**
 * The register counts hundredths: 523 is shown as V5.23, and a missing value as V0.00.
 */
const version = show('Version', firmware, (at) => {
  const hundredths = at(firmware) ?? 0
  return { [`=V${(hundredths / 100).toFixed(2)}`]: hundredths }
})

export default basics(sent({ untyped: true }, timeZone(17)), version)
