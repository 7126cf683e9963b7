import { command, number, section } from '../../../device/rows.ts'

export const limitedBy = (title: string) => [
  section(title, [number(title, 17, '0 ~ 100 %')]),
  section('Reset', [command('ResetInverterE2PROM', 29)]),
]

export default limitedBy('ActivePowerLimit')
