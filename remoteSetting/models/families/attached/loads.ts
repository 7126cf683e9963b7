import { hourLow } from '../../../../device/places.ts'
import { assumed, command, section, time, type Section } from '../../../../device/rows.ts'
import { loadControl } from '../../blocks/loadControl.ts'
import { loads } from './names.ts'

/** What an inverter switches through its RF control. */
const [first, second] = loads.map((load): Section[] =>
  [
    section(
      'Load_Management',
      loadControl(load, [time('Start_Time', hourLow(load.start)), time('EndTime', hourLow(load.end))]),
    ),
    section('Reset', [command('ResetLoad', load.reset)]),
  ].map(assumed),
)
export { first, second }
