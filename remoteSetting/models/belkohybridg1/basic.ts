/*
 * Builds the basic page for devices that answer in the order `older`; its languages and tested
 * codes also serve basicPT.ts.
 */
import { basicOf } from '../families/older/storage.ts'
import { older } from './protocol.ts'

export const languages = { English: 0, German: 1, French: 2, Polish: 3 }
export const tested = [24, 49]

export default basicOf({ order: older, languages, tested, named: true })
