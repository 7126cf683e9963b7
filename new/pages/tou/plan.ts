import { shallowRef } from 'vue'
import { isSame } from '../../../base/deep.ts'
import { next, yearOf } from '../../../components/cuts.ts'
import { firstEmpty, type SchemaFormItem } from '../../../components/form.ts'
import type { PricePeriods, TouDatePeriod, TouPeriod, TouPlan, TouStrategy, TouUserTemplate } from './requests.ts'
import { mostPeriods } from './tables.ts'

export const wholeYear = (): TouDatePeriod => ({ startDate: '01/01', endDate: '12/31', loopType: 2 })
export const selfUse = { runStatus: 160, minSoc: 10 }
export const wholeDay = (): TouPeriod[] => [{ startTime: '00:00', endTime: '23:59', ...selfUse }]

/** A stretch with another loop type. Weekends that nobody has set begin with the periods that held for every day. */
export function repeated(period: TouDatePeriod, loopType: number): TouDatePeriod {
  const { timePeriods, weekendTimePeriods: weekend } = period
  if (loopType === 3) return { ...period, loopType, ...(!weekend?.length && { weekendTimePeriods: timePeriods }) }
  // Whoever turns it back has changed nothing.
  return { ...period, loopType, ...(isSame(weekend, timePeriods) && { weekendTimePeriods: undefined }) }
}

/** Some clouds send null for the values that a period doesn't have. */
const given = (period: TouPeriod) =>
  Object.fromEntries(Object.entries(period).filter(([, value]) => value !== null)) as unknown as TouPeriod

/** The stretches of a year, each with its loop type. Those without dates or times are left out. */
function stretchesOf(periods?: TouDatePeriod[] | null, loopType?: number | null): TouDatePeriod[] {
  const timed = (list?: TouPeriod[] | null) => list?.filter(({ startTime, endTime }) => startTime && endTime).map(given)
  return (periods ?? [])
    .filter(({ startDate, endDate }) => startDate && endDate)
    .map((one) => {
      const repeats = one.loopType ?? loopType ?? 2
      const weekends = timed(one.weekendTimePeriods)
      // Where every day is the same, weekends are often stored that nobody has set.
      const isUnset = !weekends?.length || (repeats !== 3 && isSame(weekends, wholeDay()))
      return {
        ...one,
        loopType: repeats,
        timePeriods: timed(one.timePeriods),
        weekendTimePeriods: isUnset ? undefined : weekends,
      }
    })
}

/** A strategy or a template as pages show and edit it. */
export const opened = <Plan extends TouPlan>(plan: Plan): Plan =>
  plan && { ...plan, touDatePeriods: stretchesOf(plan.touDatePeriods, plan.touLoopType) }

/** What was saved last. The page before shows it at once: until it has loaded again, it would show what was there before. */
export const saved = shallowRef<Partial<TouStrategy & TouUserTemplate>>({})

/** Where the next stretch of the year begins. Most years have no 29 February. */
function dayAfter(endDate: string) {
  const date = next(endDate)
  const isLeap = new Date(new Date().getFullYear(), 1, 29).getDate() === 29
  return date === '02/29' && !isLeap ? '03/01' : date
}

/** How a year is cut into stretches. */
export const year = { ...yearOf<TouDatePeriod>('startDate', 'endDate'), after: dayAfter }

/** The first stretch of the year for which nothing is set. */
export function gapIn(periods: readonly TouDatePeriod[]): TouDatePeriod | undefined {
  let startDate = '01/01'
  for (const period of periods) {
    // It was made in a year without 29 February.
    const isGap = period.startDate > startDate && !(startDate === '02/29' && period.startDate === '03/01')
    if (isGap) return { ...wholeYear(), startDate, endDate: next(period.startDate, -1) }
    if (period.endDate >= '12/31') return undefined
    startDate = dayAfter(period.endDate)
  }
  return { ...wholeYear(), startDate }
}

/** Why a plan can't be saved as it is. */
export function lackOf(plan: TouPlan, columns: readonly SchemaFormItem[]) {
  if (firstEmpty(columns, { ...plan })) return 'hcTou.pleaseCompleteAllRequiredInformation'
  const periods = plan.touDatePeriods
  if (periods.some(({ timePeriods }) => !timePeriods?.length)) return 'hcTou.pleaseRefineTheTimePeriod'
  const days = periods.flatMap(({ loopType, timePeriods, weekendTimePeriods }) => [
    timePeriods,
    loopType === 3 ? weekendTimePeriods : [],
  ])
  return days.some((day) => day && day.length > mostPeriods) && 'hcTou.moreThanTenItemsTip'
}

/**
 * The periods as they are saved: each has a mode, and those from the cloud are marked if they differ from the `stored`
 * ones. A new plan has none.
 */
export const toSend = (periods: readonly TouDatePeriod[], stored?: readonly TouDatePeriod[]) =>
  periods.map((period, index): TouDatePeriod => {
    const changed = stored && period.periodType === 0 && !isSame(period, stored[index])
    const fill = (list?: TouPeriod[]) => list?.map((one) => (one.runStatus ? one : { ...one, ...selfUse }))
    return {
      ...period,
      ...(changed && { periodType: 1 }),
      timePeriods: fill(period.timePeriods),
      weekendTimePeriods: fill(period.weekendTimePeriods),
    }
  })

/**
 * The periods of the electricity prices, with the modes that were chosen for their times: also where a period had been
 * cut into several, or several had become one.
 */
export function fromPrices({ timePeriodList, loopType }: PricePeriods, chosen: readonly TouDatePeriod[] = []) {
  const keep = (list?: TouPeriod[], old: TouPeriod[] = []) =>
    list?.flatMap((one) => {
      const { startTime, endTime, elecInPrice, elecOutPrice } = one
      const around = old.find((period) => period.startTime <= startTime && period.endTime >= endTime)
      if (around) return { ...around, startTime, endTime, elecInPrice, elecOutPrice }
      const within = old.filter((period) => period.startTime >= startTime && period.endTime <= endTime)
      return within[0]?.startTime === startTime && within[within.length - 1]!.endTime === endTime ? within : one
    })
  return stretchesOf(timePeriodList, loopType).map((one): TouDatePeriod => {
    const same = chosen.find(({ startDate, endDate }) => startDate === one.startDate && endDate === one.endDate)
    return {
      ...one,
      periodType: same?.periodType ?? one.periodType,
      timePeriods: keep(one.timePeriods, same?.timePeriods),
      weekendTimePeriods: keep(one.weekendTimePeriods, same?.weekendTimePeriods),
    }
  })
}
