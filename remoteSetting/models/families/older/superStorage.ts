import { choice, command, section } from '../../../../device/rows.ts'
import { onOff } from '../../blocks/switched.ts'
import { powerLimit } from './super.ts'

/** Several inverters with batteries can work as one. */
export default [
  section('ClusterControl', [choice('ClusterControl', 131, onOff)]),
  powerLimit,
  section('Reset', [command('ResetInverterE2PROM', 29), command('Restorefactorysettings', 145)]),
]
