/*
 * Builds the basic page with the storage family's languages and Italian as code 6.
 */
import { languages } from '../families/storage/basic.ts'
import { basicOf } from '../families/threePhase/basic.ts'

export default basicOf({ ...languages, Italian: 6 }, 509)
