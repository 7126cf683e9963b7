import { clockSection, languages, languageSection, selfTest } from './common.ts'

export default [clockSection, languageSection({ ...languages, Chinese: 6, Italian: 7 }), selfTest(24, 49)]
