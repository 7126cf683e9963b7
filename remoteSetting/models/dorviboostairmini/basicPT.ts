import { is } from '../../../device/rows.ts'
import { selfTest } from '../selfTest.ts'
import { clockSection, languages, languageSection, safetyCode } from './common.ts'

export default [
  clockSection,
  languageSection({ ...languages, Chinese: 6, Italian: 7 }),
  selfTest(is(safetyCode, 24, 49)),
]
