/*
 * Offers one command, with register 90 and the value 170.
 */
import { command, section } from '../../../device/rows.ts'

export default [section('InstallTestRun', [command('InstallTestRun', 90, 170)])]
