import { dateText, dayOf, hourOf, timeText } from './days.ts'
import { type Flows, minus, type Moment, type Site } from './energy.ts'

export interface Point {
  xais: string
  yais: number | null
}

/** What the date switcher sends: a day (1), a month (2), a year (3) or all years. */
export interface Period {
  dimension?: number | string
  year?: number | string
  month?: number | string
  day?: number | string
}

type Span = [label: string, from: number, to: number]

function read({ dimension = 1, year, month, day }: Period, now: Date) {
  return {
    dimension: Number(dimension),
    year: Number(year ?? now.getFullYear()),
    month: Number(month ?? now.getMonth() + 1) - 1,
    day: Number(day ?? now.getDate()),
  }
}

const dayNumber = (year: number, month: number, day: number) => Date.UTC(year, month, day) / 86_400_000

/** The day that the date switcher shows. */
export function dayChosen(period: Period, now: Date) {
  const { year, month, day } = read(period, now)
  return dayNumber(year, month, day)
}

/** The bars of a chart: the days of a month, the months of a year, or the years. */
function spans(site: Site, period: Period, now: Date): Span[] {
  const { dimension, year, month, day } = read(period, now)
  const list = (count: number, span: (n: number) => Span) => Array.from({ length: count }, (_, n) => span(n))
  if (dimension === 1)
    return [[dateText(dayNumber(year, month, day)), dayNumber(year, month, day), dayNumber(year, month, day + 1)]]
  if (dimension === 2)
    return list(new Date(Date.UTC(year, month + 1, 0)).getUTCDate(), (n) => [
      String(n + 1),
      dayNumber(year, month, n + 1),
      dayNumber(year, month, n + 2),
    ])
  if (dimension === 3) return list(12, (n) => [String(n + 1), dayNumber(year, n, 1), dayNumber(year, n + 1, 1)])
  const first = Number(dateText(site.plan.since).slice(0, 4))
  return list(now.getFullYear() - first + 1, (n) => [
    String(first + n),
    dayNumber(first + n, 0, 1),
    dayNumber(first + n + 1, 0, 1),
  ])
}

const counted = (site: Site, day: number, now: Date) => (day > dayOf(now) ? site.at(now).total : site.countedAt(day))

/** The energy of a period until now, in kWh. */
export function energyIn(site: Site, period: Period, now: Date): Flows {
  const list = spans(site, period, now)
  return minus(counted(site, list.at(-1)![2], now), counted(site, list[0]![1], now))
}

export function bars<Name extends string>(
  site: Site,
  period: Period,
  now: Date,
  values: (energy: Flows) => Record<Name, number>,
) {
  return columns(
    spans(site, period, now).map(([xais, from, to]): [string, Record<Name, number> | undefined] => [
      xais,
      from > dayOf(now) || to <= site.plan.since
        ? undefined
        : values(minus(counted(site, to, now), counted(site, from, now))),
    ]),
    values(site.countedAt(0)),
  )
}

/** The points of a day, every five minutes. Those after the present time have no values. */
export function lines<Name extends string>(
  site: Site,
  period: Period,
  now: Date,
  values: (moment: Moment, day: number) => Record<Name, number>,
) {
  const date = dayChosen(period, now)
  const last = date < site.plan.since || date > dayOf(now) ? -1 : date < dayOf(now) ? 24 : hourOf(now)
  const moments = site.day(date)
  return columns(
    Array.from({ length: 288 }, (_, n): [string, Record<Name, number> | undefined] => {
      const moment = moments[n]
      return [timeText(date, n / 12), moment && moment.hour <= last ? values(moment, date) : undefined]
    }),
    values(moments[0]!, date),
  )
}

/** Turns rows with several values into a list of points for each value. `example` has the names of the values. */
export function columns<Name extends string>(
  rows: (readonly [string, Record<Name, number> | undefined])[],
  example = rows[0]![1]!,
  decimals = 2,
) {
  const names = Object.keys(example) as Name[]
  return Object.fromEntries(
    names.map((name) => [
      name,
      rows.map(([xais, row]): Point => ({ xais, yais: row ? round(row[name], decimals) : null })),
    ]),
  ) as Record<Name, Point[]>
}

/** Points of every ten seconds in the last hours, but not from before midnight. */
export function tenSeconds(
  site: Site,
  now: Date,
  hours: number,
  values: (moment: Moment, day: number) => Record<string, number>,
) {
  const day = dayOf(now)
  const last = Math.floor(hourOf(now) * 360) / 360
  const moments = site.closely(day, Math.max(0, last - hours), last, 10)
  return columns(moments.map((moment) => [timeText(day, moment.hour), values(moment, day)]))
}

export const kW = (watts: number) => round(watts / 1000)
export const round = (value: number, decimals = 2) => Math.round(value * 10 ** decimals) / 10 ** decimals || 0
