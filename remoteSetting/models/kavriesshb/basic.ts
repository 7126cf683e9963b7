import { assumed } from '../../../device/rows.ts'
import { basicOf } from '../families/economic/basic.ts'

export default basicOf({ marked: assumed })
