/*
 * Turns a row and its present value into the question that the page shows, and the picked numbers
 * back into one value. `pick` replaces `question.value`, so a later call drops the question before
 * it. Nothing reaches `take` until `answer` is called: with the code of a choice, with minutes
 * since midnight for a time, or with minutes since 1970 for a clock.
 */
import { shallowRef } from 'vue'
import { twoDigits } from '../base/digits.ts'
import type { OptionItem } from '../components/names.ts'
import { onSite } from './facts.ts'
import { momentParts, type Words } from './places.ts'
import type { ChoiceRow, ClockRow, TimeRow } from './rows.ts'
import { labelText, optionsOf, textOf } from './values.ts'

interface Column {
  text: string
  value: number
  /** The next column, if it depends on this one. */
  children?: Column[]
}
interface Question {
  title: string
  /** Options are shown as a list, `columns` as wheels. */
  options?: OptionItem[]
  /**
   * An array of arrays holds wheels that don't depend on each other. A flat array is the first
   * wheel, and the next one comes from the `children` of what is picked there.
   */
  columns: Column[][] | Column[]
  chosen: number[]
  answer(chosen: number[]): void
}

/** One picker serves all rows of a page. */
export const question = shallowRef<Question>()

/**
 * Both ends count where the step meets them: 0 to 59 by 15 gives 0, 15, 30 and 45.
 */
const count = (from: number, to: number, step = 1): Column[] =>
  Array.from({ length: Math.floor((to - from) / step) + 1 }, (_, index) => from + index * step).map((value) => ({
    text: twoDigits(value),
    value,
  }))

/** Asks for another value of a row. */
export function pick(
  row: ChoiceRow | TimeRow | ClockRow,
  value: number | undefined,
  at: Words,
  take: (value: number) => void,
) {
  const title = labelText(row.label, at)
  const ask = (columns: Question['columns'], chosen: number[], join: (chosen: number[]) => number) =>
    (question.value = { title, columns, chosen, answer: (picked) => take(join(picked)) })

  if (row.kind === 'choice') {
    // An unlisted option is not offered, though `chosen` may still hold its code.
    const offered = optionsOf(row, at).filter(({ unlisted }) => !unlisted)
    const options = offered.map((option) => ({
      label: textOf(option),
      secLabel: option.tag && labelText(option.tag),
      value: option.code,
      disabled: option.disabled,
    }))
    const chosen = value === undefined ? [] : [value]
    question.value = { title, options, columns: [], chosen, answer: ([code]) => take(code!) }
  } else if (row.kind === 'time') {
    const hours = count(0, 23)
    const minutes = (from = 0) => count(from, 59, row.step)
    const isBarred = row.barred && !at(onSite)
    const now = value ?? 0
    // Only hour 0 loses minutes: with `barred` 5 it begins at 00:05, while 01:00 can still be
    // picked.
    const columns = isBarred
      ? hours.map((hour) => ({ ...hour, children: minutes(hour.value ? 0 : row.barred) }))
      : [hours, minutes()]
    ask(columns, [Math.floor(now / 60), now % 60], ([hour, minute]) => hour! * 60 + minute!)
  } else {
    // Start from the phone's time: the device's clock is set because it is wrong.
    const now = new Date()
    // Taking off the zone's offset puts local time into the UTC fields that `momentParts` reads.
    const parts = momentParts((row.day && value) || now.getTime() / 60_000 - now.getTimezoneOffset())
    const years = count(row.day ? now.getFullYear() : 2000, 2099)
    const columns = [years, count(1, 12), count(1, 31), count(0, 23), count(0, 59)].slice(0, row.day ? 3 : 5)
    ask(columns, parts, ([year, month, day, hour = 0, minute = 0]) => {
      // Day 0 of the following month is the last day of the picked one, so 31 February 2025
      // becomes the 28th.
      const lastDay = new Date(Date.UTC(year!, month!, 0)).getUTCDate()
      const picked = Date.UTC(year!, month! - 1, Math.min(day!, lastDay), hour, minute) / 60_000
      // Not before today.
      return row.day ? Math.max(picked, Date.UTC(now.getFullYear(), now.getMonth(), now.getDate()) / 60_000) : picked
    })
  }
}
