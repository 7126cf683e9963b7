import { basicOf } from '../families/older/storage.ts'
import { order } from './protocol.ts'

export default basicOf({ order })
