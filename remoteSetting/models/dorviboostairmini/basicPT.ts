/*
 * Builds a basic page with two more languages than basic.ts, and a self test under standards 24
 * and 49 that doesn't depend on onSite.
 */
import { is } from '../../../device/rows.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { clockSection, languageSection, safetyCode } from '../families/older/common.ts'
import { languages } from './basic.ts'

export default [
  clockSection,
  languageSection({ ...languages, Chinese: 6, Italian: 7 }),
  selfTest(is(safetyCode, 24, 49)),
]
