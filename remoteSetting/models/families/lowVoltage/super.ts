import { assumed, command, section } from '../../../../device/rows.ts'

export default [assumed(section('Reset', [command('ResetInverterE2PROM', 390)]))]
