import { assumed } from '../../../../device/rows.ts'
import meter from './meter.ts'

/** The registers of newer inverters are unknown. */
export default meter.map(assumed)
