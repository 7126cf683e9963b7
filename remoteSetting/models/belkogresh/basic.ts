import { onSite } from '../../../device/facts.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { clockSection, languageSection, safetyCode } from '../families/older/common.ts'

export const language = languageSection({
  English: 0,
  German: 1,
  Portuguese: 2,
  Polish: 3,
  French: 4,
  Chinese: 5,
  Spanish: 6,
})

/** Through the cloud, older devices take no self test. */
export default [clockSection, language, selfTest((at) => at(onSite) && at(safetyCode) === 24)]
