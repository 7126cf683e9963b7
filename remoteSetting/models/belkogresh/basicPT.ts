import { is } from '../../../device/rows.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { clockSection, safetyCode } from '../families/older/common.ts'
import { language } from './basic.ts'

export default [clockSection, language, selfTest(is(safetyCode, 24))]
