import { clockSection, languages, languageSection } from './common.ts'

export default [clockSection, languageSection(languages)]
