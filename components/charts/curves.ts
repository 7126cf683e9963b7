import { local, readJson } from '../../base/storage.ts'
import { hasText, t } from '../../base/words.ts'
import type { Named } from '../names.ts'
import type { ChartSeries } from './options.ts'

/** A curve that a device's chart can show. */
export interface CurveItem {
  code: string
  name?: string
  unit?: string
  color?: string
}

export interface CurveGroup extends Named {
  items: readonly CurveItem[]
}

/** The name of a curve, which is a text from the cloud or a message key. */
export const curveName = ({ name, code }: CurveItem) => (name && hasText(name) ? t(name) : name || code)

export const curveSeries = (curves: readonly CurveItem[]) =>
  curves.map((curve): ChartSeries => ({
    keyName: curve.code,
    label: curveName(curve),
    unit: curve.unit,
    selfColor: curve.color,
  }))

/** Why a further curve can't join the chosen ones: as a message key, or nothing. */
export function refusal(chosen: readonly CurveItem[], item: CurveItem) {
  if (chosen.length >= 8) return 'deviceDetail.max8'
  if (new Set([...chosen, item].map(({ unit }) => unit ?? '')).size > 2) return 'deviceDetail.max2'
}

/** The curves that were chosen last on this phone, if any ever were. */
export function readCurves(key: string): CurveItem[] | undefined {
  const kept = readJson(local(key))
  return Array.isArray(kept) ? kept.filter((item) => typeof item?.code === 'string') : undefined
}
