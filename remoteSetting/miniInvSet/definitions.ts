import { local, readJson } from '../../base/storage.ts'
import type { MicroDevice } from '../../device/micro.ts'
import { registersIn } from '../../device/places.ts'
import { number, type NumberRow, type Row } from '../../device/rows.ts'
import { post } from './requests.ts'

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

/** The document names each value, and says where in the device's answer it stands. */
function read(document: unknown): Definitions {
  const entries = document && typeof document === 'object' ? Object.values(document as Record<string, Definition>) : []
  return new Map(
    entries.flatMap((entry) => (entry?.settingNum === undefined ? [] : [[Number(entry.settingNum), entry]])),
  )
}

type Kind = Pick<MicroDevice, 'category' | 'deviceType'>
const keyOf = ({ category, deviceType }: Kind) => `readModeJson_${category}_${deviceType}`

/** What the cloud last said of a device type. */
export const keptDefinitions = (kind: Kind) => read(readJson(local(keyOf(kind))))

/** What the cloud says of a device type, kept until it has something newer. */
export async function definitionsOf({ category, deviceType }: Kind) {
  const key = keyOf({ category, deviceType })
  // Earlier releases kept one document for all types.
  if (localStorage.getItem('readModeJson') !== null) localStorage.removeItem(`${key}_Time`)
  localStorage.removeItem('readModeJson')
  const known = keptDefinitions({ category, deviceType })
  const latest = await post('/commonSetting/getModelUpdateTime', { category, deviceType }).catch(() => undefined)
  const time = String(latest?.object ?? '')
  if (!latest?.success || (known.size && time && local(`${key}_Time`) === time)) return known

  const document = await post('/commonSetting/getAnalModels', { category, deviceType }).catch(() => undefined)
  const fresh = read(document)
  if (!fresh.size) return known
  // The time is that of these definitions: without them it would keep older ones for good.
  localStorage.setItem(key, JSON.stringify(document))
  if (time) localStorage.setItem(`${key}_Time`, time)
  return fresh
}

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
