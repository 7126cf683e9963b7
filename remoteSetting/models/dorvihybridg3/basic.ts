import type { Positions } from '../../../device/order.ts'
import { anyTested } from '../blocks/selfTest.ts'
import { basicOf } from '../families/older/storage.ts'
import { older } from './protocol.ts'

export const languages = { English: 0, German: 1, French: 2, Polish: 3 }

/** How far the battery is emptied is an advanced setting here. */
const { 31: _minSoc, ...everyday }: Positions = older

export default basicOf({ order: everyday, languages, tested: anyTested, named: true })
