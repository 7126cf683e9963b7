/*
 * Offers the sensor together with the Modbus group, which homeSettings.ts shows for sensor 2
 * alone.
 */
import { choice, section } from '../../device/rows.ts'
import { modbus } from './groups.ts'
import { gridSensors } from './lists.ts'

export default [section('', [choice('GridSensor', 1, gridSensors), modbus(73, 74, 247)])]
