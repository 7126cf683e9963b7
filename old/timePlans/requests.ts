import type { How } from '../../base/page.ts'
import { local, readJson } from '../../base/storage.ts'
import { API, type Holiday, type Rule, type Strategy, type Template, type TimePlanEntry } from '../shell/api.ts'
import { cloud } from '../shell/requests.ts'
import { thisYear } from './days.ts'

/** The site that plans are made for, as the page that leads to them has left it. */
export const siteInStorage = () => (readJson(local('siteDetailData')) ?? {}) as { ids?: string; siteName?: string }

/** 1: the inverter has the plan, 2: it is on its way; anything else: it didn't arrive. */
export type SendState = number

/** A plan, and how far it has come. */
export interface SentStrategy extends Omit<Strategy, 'snList'> {
  id: string
  snList: (Strategy['snList'][number] & { sendStates: SendState })[]
  /** Inverters that it didn't reach. */
  failedSnList: string[]
}

/** The cloud gives it back with `ids`, and is given that as `id`. */
export interface KeptTemplate extends Template {
  ids: string
  type: number
  createTime: string
}

const stored = ['tokenId']
const byUser = ['tokenId', 'userId']
interface OfSite {
  siteId?: string
}

// Of lists that are empty the cloud can send nothing at all, and numbers as texts.

const planOf = (plan?: TimePlanEntry[]) =>
  (plan ?? []).map(({ t, ...values }) => {
    const given = Object.entries(values).filter(([, value]) => value != null)
    return { t, ...Object.fromEntries(given.map(([name, value]) => [name, Number(value)])) } as TimePlanEntry
  })
const ruleOf = ({ weekdays, holiday, timePlan, ...rule }: Rule): Rule => ({
  ...rule,
  weekdays: (weekdays ?? []).map(Number),
  holiday: holiday ?? [],
  timePlan: planOf(timePlan),
})
export const strategyOf = <Kind extends Strategy>(given: Kind): Kind => ({
  ...given,
  dates: given.dates ?? '',
  snList: given.snList ?? [],
  ruleList: (given.ruleList ?? []).map(ruleOf),
})

const askStrategies = cloud<{ enable?: 0 | 1; rows?: SentStrategy[] } | null, OfSite>('/strategy/list', { stored })
export async function getStrategies(site: OfSite, how: How) {
  const { enable, rows } = (await askStrategies(site, how)) ?? {}
  const whole = (one: SentStrategy): SentStrategy => {
    const strategy = strategyOf(one)
    const snList = strategy.snList.map((inverter) => ({ ...inverter, sendStates: Number(inverter.sendStates) }))
    return { ...strategy, snList, failedSnList: one.failedSnList ?? [] }
  }
  return { enable: Number(enable), rows: (rows ?? []).map(whole) }
}
export const getStrategy = async (strategyId: string, how: How) =>
  strategyOf(await API.getStrategyDetail({ strategyId }, how))

/** Those of this year, in the groups that the cloud makes of them. */
export const getHolidays = async (how: How) => (await API.getUserHoliday(thisYear(), how)) ?? {}

/** Whether a site follows its plans at all. */
export const switchStrategies = cloud<unknown, OfSite & { enable: 0 | 1 }>('/strategy/switch', { stored })
/** Once more, to the inverters that a plan didn't reach. */
export const sendStrategy = cloud<unknown, { strategyId: string }>('/strategy/send', { stored })
export const deleteStrategy = cloud<unknown, { strategyId: string }>('/strategy/delete', { stored })
const askTemplates = cloud<KeptTemplate[] | null, object>('/template/list', { stored: byUser })
export const getTemplates = async (how: How) =>
  ((await askTemplates({}, how)) ?? []).map((one) => ({ ...one, timePlan: planOf(one.timePlan) }))
export const deleteTemplate = cloud<unknown, { id: string }>('/template/delete', { stored: byUser })
/** All of the days that `dates` cover. */
export const saveUserHoliday = cloud<unknown, { dates: string; holiday: Holiday[] }>('/strategy/saveUserHoliday', {
  stored: byUser,
})

export const hasFailed = ({ sendStates }: { sendStates: SendState }) => sendStates !== 1 && sendStates !== 2
export const isSending = ({ snList }: Pick<SentStrategy, 'snList'>) => snList.some(({ sendStates }) => sendStates === 2)
