/*
 * Fills the shared basics with time zone register 72 and a version text.
 */
import { basics, timeZone, told } from './basics.ts'
import { cardOf } from './facts.ts'

/**
 * Without a version the cloud text reads V0, while on site it stays empty.
 */
const version = told(
  'Version',
  async (cloud) => `V${(await cardOf(cloud)).result?.managerBootVer ?? 0}`,
  ({ Information }) => Information[4] && `V${Information[4]}`,
)

export default basics(timeZone(72), version)
