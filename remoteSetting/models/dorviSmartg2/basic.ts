/*
 * Builds the basic page with the clock on either side of the language, under opposite values of
 * onSite, so that only one of the two shows.
 */
import { onSite } from '../../../device/facts.ts'
import { clock, is, section, where, type ClockRow } from '../../../device/rows.ts'
import { clockPlace, language } from '../families/miniG4/common.ts'

/**
 * Row and section carry the same condition, so they come and go together.
 */
const datetime = (local: number, row: ClockRow) =>
  section('Datetime', where(is(onSite, local), [row]), is(onSite, local))

/** On site the clock comes first, and is set through its registers. */
export default [
  datetime(1, clock('Datetime', clockPlace, 'inRegisters')),
  language({
    English: 0,
    German: 1,
    Polish: 2,
    French: 3,
    Portuguese: 4,
    Chinese: 5,
    Spanish: 6,
    Italian: 7,
    Dutch: 8,
  }),
  datetime(0, clock('Datetime', clockPlace)),
]
