import { choice, section } from '../../../device/rows.ts'
import { clockSection } from '../blocks/clock.ts'
import { language } from './protocol.ts'

const languages = {
  English: 0,
  German: 1,
  Polish: 2,
  French: 3,
  Portuguese: 4,
  Chinese: 5,
  Spanish: 6,
  Italian: 7,
  Dutch: 8,
  Czech: 9,
  Ukrainian: 10,
}

export default [clockSection(162), section('Language', [choice('Language', language, languages)])]
