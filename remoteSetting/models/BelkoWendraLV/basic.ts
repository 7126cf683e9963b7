import { password, section } from '../../../device/rows.ts'
import { clockSection } from '../blocks/clock.ts'
import periods from './periods.ts'

// Where the clock is read is assumed, as on the sister lines.
export default [clockSection(27), ...periods, section('UserPassword', [password('UserPassword', 3)])]
