/*
 * Offers a single command, number 145, which restores the factory settings.
 */
import { command, section } from '../../../device/rows.ts'

export default [section('Reset', [command('Restorefactorysettings', 145)])]
