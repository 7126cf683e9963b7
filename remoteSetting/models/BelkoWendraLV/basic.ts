/*
 * Lists the clock, the battery's periods and the user password.
 */
import { password, section } from '../../../device/rows.ts'
import { clockSection } from '../blocks/clock.ts'
import periods from './periods.ts'

export default [clockSection(27), ...periods, section('UserPassword', [password('UserPassword', 3)])]
