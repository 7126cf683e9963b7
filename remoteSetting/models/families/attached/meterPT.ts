import { assumed } from '../../../../device/rows.ts'
import meter from './meter.ts'

/** Newer inverters have the same, but nobody knows where. */
export default meter.map(assumed)
