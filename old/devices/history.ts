/*
 * Prepares the history of a device for a chart. curvesOf fetches the values that a device type
 * reports, curveOf picks the one for an input, and drawn turns it and the points into a series and
 * its records, which share one key.
 */
import type { How } from '../../base/page.ts'
import { local } from '../../base/storage.ts'
import type { ChartSeries } from '../../components/charts/options.ts'
import type { ChartRecords } from '../../components/charts/points.ts'
import { API } from '../shell/api.ts'
import type { Entry } from '../shell/dictionaries.ts'

/** The values that a type of device reports, with their names, keys and units. */
export async function curvesOf(type: number | string, how: How): Promise<Entry[]> {
  const name = `INVERTER_STATE_ARGS_${type}`
  // One request brings both dictionaries. Without FIRM_TEM_NAME there is no code to leave out, so
  // entries that have one stay.
  const words = await API.getDictionaryBatch({ dictCodes: `${name},FIRM_TEM_NAME` }, how)
  return (words?.[name] ?? []).filter(({ code }) => code !== words?.FIRM_TEM_NAME?.[0]?.code)
}

/** The first value that a device reports, or the same value of another input. Undefined if there is none. */
export function curveOf([first, ...others]: Entry[], input: number) {
  // Only the first run of digits changes: for input 2, pv1Voltage becomes pv2Voltage.
  const wanted = String(first?.value).replace(/\d+/, String(input))
  return input === 1 ? first : others.find(({ value }) => value === wanted)
}

type Point = NonNullable<Awaited<ReturnType<typeof API.getInverterHistoryData>>>[number]
const temperatures = ['temperature', 'inverterTemperature']

export function drawn(
  { code, value, remark = '' }: Entry,
  points: Point[],
): { series: ChartSeries[]; records: ChartRecords } {
  const key = String(value)
  const isWarm = temperatures.includes(key)
  const inFahrenheit = isWarm && local('tempType') === '2'
  const shown = (given: number | string | undefined) => {
    // Number('') and Number(null) are 0, which would be drawn as 32 ℉ instead of a gap.
    if (given === undefined || given === null || given === '') return null
    return inFahrenheit ? (Number(given) * 9) / 5 + 32 : given
  }
  return {
    series: [
      { keyName: key, label: code, unit: inFahrenheit ? '℉' : remark, area: true, decimals: isWarm ? 1 : undefined },
    ],
    records: { [key]: points.map((point) => ({ xais: point.timeStringVal, yais: shown(point[key]) })) },
  }
}
