import { choice, section } from '../../../device/rows.ts'
import { writtenClock } from '../blocks/clock.ts'

const languages = {
  Chinese: 0,
  English: 1,
  Spanish: 2,
  Portuguese: 3,
  French: 4,
  Dutch: 5,
  German: 6,
  Italian: 7,
  Czech: 8,
}

export default [writtenClock(3, 2, 1), section('Language', [choice('Language', 5, languages)])]
