/*
 * Builds a page of two sections, the clock and the language.
 */
import { clock, section } from '../../../../device/rows.ts'
import { clockPlace, language } from './common.ts'

export default [section('Datetime', [clock('Datetime', clockPlace, 'inRegisters')]), language({ English: 0 })]
