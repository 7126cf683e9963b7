import { local, readJson } from '../../../base/storage.ts'
import type { LivePoint } from './requests.ts'

/** Adds new values to the rows. Rows without a new one stay as they are. */
export function newer(rows: LivePoint[], received?: LivePoint[] | null): LivePoint[] {
  const news = new Map(received?.map((point) => [point.code, point]))
  const kept = rows.map((row) => ({ ...row, ...news.get(row.code) }))
  for (const { code } of rows) news.delete(code)
  return [...kept, ...news.values()]
}

type Chosen = Pick<LivePoint, 'code' | 'name' | 'unit'>
const key = 'liveChartPoints'

/** Stores which points the chart page draws. */
export const choosePoints = (points: Chosen[]) =>
  localStorage.setItem(key, JSON.stringify(points.map(({ code, name, unit }) => ({ code, name, unit }))))

export const chosenPoints = () => (readJson(local(key)) ?? []) as Chosen[]
