import { choice, section } from '../../device/rows.ts'
import advanced from './homeAdvanced.ts'
import family from './homeFamily.ts'
import { gridSensors } from './lists.ts'

const { '=MODBUS': inverter, ...others } = gridSensors
/** On this page the third one is called after the device that measures. */
const sensor = section('GridSensor', [choice('GridSensor', 1, { ...others, '=Inverter': inverter })])

export default [
  ...family.map((part) => (part.label === 'GridSensor' ? sensor : part)),
  // The restrictions are a page of their own, which leads back to the advanced settings.
  ...advanced.filter(({ rows: [first] }) => first!.kind !== 'link'),
]
