import { basicOf } from '../families/older/storage.ts'
import { languages } from './basic.ts'
import { order } from './protocol.ts'

/** The basic page without its self test. */
export default basicOf({ order, languages })
