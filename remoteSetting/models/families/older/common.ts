import type { Positions } from '../../../../device/channels.ts'
import { moment, placeOf } from '../../../../device/places.ts'
import { choice, clock, number, section, type Row } from '../../../../device/rows.ts'

// What the pages of older lines have in common. Where a register is assumed, its row says so; see protocol.ts.

export const safetyCode = 61

export const onOff = { Disable: 0, Enable: 1 }

/** The clock is set without registers. */
export const clockSection = section('Datetime', [clock('Datetime', moment(160, 161, 162, 163, 164))])

export const languageSection = (languages: Record<string, number>) =>
  section('Language', [choice('Language', 71, languages)])

/** On its register pages one line shows some values as their registers count them: 2530 × 0.1 V. */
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

const hasNothingToRead = ({ kind }: Row) => kind === 'command' || kind === 'password'

/** Of these rows those that a device's answer holds, and what else stands beside them. */
export function held<R extends Row>(rows: R[], order: Positions): R[] {
  const registers = new Set(Object.values(order).flatMap((at) => Object.keys(placeOf(at).bits)))
  return rows.flatMap((row) => {
    if (row.kind === 'section') {
      const kept = held(row.rows, order)
      return kept.some(({ kind }) => kind !== 'command' && kind !== 'custom') ? { ...row, rows: kept } : []
    }
    if (row.kind === 'together') return held(row.rows, order).length === row.rows.length ? row : []
    const isHeld = !('place' in row) || Object.keys(row.place.bits).every((reg) => registers.has(reg))
    return isHeld || hasNothingToRead(row) ? row : []
  })
}
