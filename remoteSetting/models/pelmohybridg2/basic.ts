/*
 * Puts together the basic page from its own rows, shared blocks and the rows of workMode.ts.
 * Because it includes those, line.ts can open it as the work-mode page too.
 */
import { bits, high } from '../../../device/places.ts'
import { choice, command, number, section, together } from '../../../device/rows.ts'
import { homeAddress } from '../blocks/homeAddress.ts'
import { onOff } from '../blocks/switched.ts'
import { clockSection } from '../families/older/common.ts'
import { outputNames } from './outputs.ts'
import workMode from './workMode.ts'

// One register switches the device, and charging from the grid in both periods.
const system = choice('SystemSwitch', high(16), { Off: 0, ON: 1 })
/**
 * Both bits are handled as one group. A register 16 of 0x0101 means on in the high half and, in
 * the low half, charging in the first period but not in the second.
 */
const periods = together('', [
  choice('Charge_Period_V1', bits(16, 0), onOff),
  choice('Charge_Period_V2', bits(16, 1), onOff),
])

/**
 * line.ts lists the twelve registers under parts as assumed, so both lists must change together.
 */
const address = {
  method: 1110,
  parts: { ip: [1111, 1112, 1113, 1114], subnet: [1115, 1116, 1117, 1118], gateway: [1119, 1120, 1121, 1122] },
}

export default [
  clockSection,
  section('SystemSwitch', [system]),
  ...workMode,
  section('GridCharge', [periods]),
  outputNames,
  section('GridConnection', [number('TStart', 1123, '0 ~ 1000 s')]),
  homeAddress(address),
  section('Reset', [command('ResetInverterE2PROM', 705)]),
]
