import { assumed } from '../../../device/rows.ts'
import superStorage from '../families/older/superStorage.ts'

export default superStorage.map(assumed)
