import { high, low, moment } from '../../../device/places.ts'
import { clock, password, section } from '../../../device/rows.ts'
import periods from './periods.ts'

// Where the clock is read is assumed, as on the sister lines. It is set without a register.
const clockPlace = moment(high(27), low(27), high(26), low(26), high(25))

export default [
  section('Datetime', [clock('Datetime', clockPlace)]),
  ...periods,
  section('UserPassword', [password('UserPassword', 3)]),
]
