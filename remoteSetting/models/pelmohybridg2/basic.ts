import { bits, high } from '../../../device/places.ts'
import { choice, section, together } from '../../../device/rows.ts'
import { clockSection, onOff } from '../families/older/common.ts'
import { outputNames } from './outputs.ts'
import workMode from './workMode.ts'

/** One register switches the device, and charging from the grid in both periods. */
const switches = together('', [
  choice('SystemSwitch', high(16), { Off: 0, ON: 1 }),
  choice(['Charge_Period', 1], bits(16, 0), onOff),
  choice(['Charge_Period', 2], bits(16, 1), onOff),
])

export default [clockSection, ...workMode, section('GridCharge', [switches]), outputNames]
