import { onSite } from '../../../device/facts.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { clockSection, languageSection, safetyCode } from '../families/older/common.ts'

export const languages = { English: 0, German: 1, Polish: 2, French: 3, Portuguese: 4, Spanish: 5 }

/** Through the cloud, older devices take no self test. */
export default [clockSection, languageSection(languages), selfTest((at) => at(onSite) && at(safetyCode) === 24)]
