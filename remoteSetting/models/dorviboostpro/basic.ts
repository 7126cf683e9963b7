import { clockSection, languageSection } from '../families/older/common.ts'

export default [clockSection, languageSection({ English: 0, Portuguese: 4 })]
