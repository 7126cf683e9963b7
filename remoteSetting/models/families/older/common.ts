import { placedIn, type Positions } from '../../../../device/order.ts'
import { moment, registersIn } from '../../../../device/places.ts'
import { choice, clock, hasNothingToRead, number, section, type Row } from '../../../../device/rows.ts'

// What the pages of older lines have in common. Their registers stand in protocol.ts.

export const safetyCode = 61

/** The clock is set without registers. */
export const clockSection = section('Datetime', [clock('Datetime', moment(160, 161, 162, 163, 164))])

export const languageSection = (languages: Record<string, number>) =>
  section('Language', [choice('Language', 71, languages)])

/** Shows the values of these registers unscaled, as one line does on its register pages: 2530 × 0.1 V. */
export const asCounted =
  (registers: number[]) =>
  <R extends Row>(row: R): R => {
    if ('rows' in row) return { ...row, rows: row.rows.map(asCounted(registers)) }
    const reg = 'place' in row ? registers.find((one) => one in row.place.bits) : undefined
    if (row.kind !== 'number' || reg === undefined || typeof row.range === 'function') return row
    const { spans, scale, unit } = row.range
    const steps = spans.map((span) => span.map((limit) => Math.round(limit * scale)).join(' ~ ')).join(' && ')
    return { ...row, ...number(row.label, reg, `${steps} × ${1 / scale} ${unit}`, row.when) }
  }

/** Leaves out rows whose registers aren't in the device's answer, and sections that are empty then. */
export function held<R extends Row>(rows: R[], order: Positions): R[] {
  const placed = placedIn(order)
  return rows.flatMap((row) => {
    if (row.kind === 'section') {
      const kept = held(row.rows, order)
      return kept.some(({ kind }) => kind !== 'command' && kind !== 'custom') ? { ...row, rows: kept } : []
    }
    if (row.kind === 'together') return held(row.rows, order).length === row.rows.length ? row : []
    const isHeld = !('place' in row) || registersIn(row.place).every((reg) => placed.has(reg))
    return isHeld || hasNothingToRead(row) ? row : []
  })
}
