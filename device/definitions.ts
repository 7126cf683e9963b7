import { registersIn } from './places.ts'
import { number, type NumberRow, type Row } from './rows.ts'

/** How the cloud describes a register: its name, and how its value is shown. Limits are raw register values. */
export interface Definition {
  settingNum: number
  field?: string
  unit?: string
  accuracy?: number
  min?: number
  max?: number
}

export type Definitions = Map<number, Definition>

/** The accuracy for each number of decimals. */
const steps = [1, 0.1, 0.01, 0.001]
const isNumber = (value: unknown) => value !== undefined && value !== null && value !== '' && !isNaN(Number(value))

/**
 * Rows with the scale, the unit and the limits from the cloud, as far as it gives them. Rows whose register is a guess
 * stay as they are: the cloud may mean another value.
 */
export const defined = <R extends Row>(rows: R[], definitions: Definitions): R[] =>
  rows.map((row) => {
    if (row.kind === 'section' || row.kind === 'together') return { ...row, rows: defined<Row>(row.rows, definitions) }
    return row.kind === 'number' && !row.assumed ? { ...row, ...redefine(row, definitions) } : row
  })

function redefine({ label, place, range, when }: NumberRow, definitions: Definitions): Partial<NumberRow> {
  const [register = 0] = registersIn(place)
  const known = definitions.get(register)
  if (!known || typeof range === 'function') return {}
  const { accuracy, unit, min, max } = known
  const decimals = steps.indexOf(steps.includes(Number(accuracy)) ? Number(accuracy) : 1 / range.scale)
  const shown = (limit: unknown) => Number(limit) * steps[decimals]!
  const spans = isNumber(min) && isNumber(max) ? [[shown(min), shown(max)]] : range.spans
  const limits = spans.map((span) => span.map((limit) => limit.toFixed(decimals)).join(' ~ ')).join(' && ')
  return number(label, register, `${limits} ${unit && unit !== '-' ? unit : ''}`, when)
}
