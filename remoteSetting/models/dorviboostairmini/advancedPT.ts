/*
 * Builds a variant of the line's advanced page and shares its export control rows with
 * advancedPrennik.ts, which adds limits to them.
 */
import { choice, is } from '../../../device/rows.ts'
import { advancedOf, exportSensors } from '../families/older/advanced.ts'
import { everyMode } from '../families/older/powerFactor.ts'
import { own } from '../families/older/protocol.ts'
import { order } from './protocol.ts'

const directions = { 'BelkoGRESHG2.Positive': 0, 'BelkoGRESHG2.Nesitive': 1 }
/**
 * The direction shows only while own.exportControl is 1, not at 2.
 */
export const exportControl = [...exportSensors, choice('Meter_Direction', 175, directions, is(own.exportControl, 1))]

export default advancedOf({ order, modes: everyMode, manner: { field: 'Data' }, exportControl, softStart: true })
