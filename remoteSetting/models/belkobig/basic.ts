import { high, low, moment, register, type Place } from '../../../device/places.ts'
import { choice, clock, section } from '../../../device/rows.ts'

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

/** A minute that is set begins at its first second. */
const minute: Place = { ...register(1), read: high(1).read, write: (value, at) => register(1).write(256 * value, at) }
const now = moment(high(3), low(3), high(2), low(2), minute)

export default [
  section('Datetime', [clock('Datetime', now, 'inRegisters')]),
  section('Language', [choice('Language', 5, languages)]),
]
