import { anyTested } from '../blocks/selfTest.ts'
import { basicOf } from '../families/older/storage.ts'
import { languages } from './basic.ts'
import { order } from './protocol.ts'

export default basicOf({ order, languages, tested: anyTested })
