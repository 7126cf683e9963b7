/*
 * Offers a single command, a reset through register 390.
 */
import { command, section } from '../../../../device/rows.ts'

export default [section('Reset', [command('ResetInverterE2PROM', 390)])]
