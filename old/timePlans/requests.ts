import type { How } from '../../base/page.ts'
import { readJson } from '../../base/storage.ts'
import { API, type Holiday, type Rule, type Strategy, type Template, type TimePlanEntry } from '../shell/api.ts'
import { opened } from '../shell/opened.ts'
import { cloud } from '../shell/requests.ts'
import { thisYear } from './days.ts'

/** The site whose plans are open. */
export const openedSite = () => (readJson(opened('siteDetailData')) ?? {}) as { ids?: string; siteName?: string }

/** 1: the inverter has received the plan, 2: it is being sent, anything else: that failed. */
export type SendState = number

/** A plan, and which inverters have received it. */
export interface SentStrategy extends Omit<Strategy, 'snList'> {
  id: string
  snList: (Strategy['snList'][number] & { sendStates: SendState })[]
  /** The inverters that haven't received it. */
  failedSnList: string[]
}

/** The cloud sends its id as `ids`, but expects it as `id`. */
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

// The cloud may leave out empty lists, and send numbers as texts.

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

const askStrategies = cloud<{ enable?: 0 | 1; rows?: SentStrategy[] } | null, OfSite>('/strategy/list', {
  stored,
  shows: 'plans',
})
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

/** Switches all plans of a site on or off. */
export const switchStrategies = cloud<unknown, OfSite & { enable: 0 | 1 }>('/strategy/switch', {
  stored,
  saves: 'plans',
})
/** Sends a plan again to the inverters that haven't received it. */
export const sendStrategy = cloud<unknown, { strategyId: string }>('/strategy/send', { stored })
export const deleteStrategy = cloud<unknown, { strategyId: string }>('/strategy/delete', { stored, saves: 'plans' })
const askTemplates = cloud<KeptTemplate[] | null, object>('/template/list', { stored: byUser, shows: 'templates' })
export const getTemplates = async (how: How) =>
  ((await askTemplates({}, how)) ?? []).map((one) => ({ ...one, timePlan: planOf(one.timePlan) }))
export const deleteTemplate = cloud<unknown, { id: string }>('/template/delete', { stored: byUser, saves: 'templates' })
/** Replaces all holidays within `dates`. */
export const saveUserHoliday = cloud<unknown, { dates: string; holiday: Holiday[] }>('/strategy/saveUserHoliday', {
  stored: byUser,
  saves: 'holidays',
})

export const hasFailed = ({ sendStates }: { sendStates: SendState }) => sendStates !== 1 && sendStates !== 2
export const isSending = ({ snList }: Pick<SentStrategy, 'snList'>) => snList.some(({ sendStates }) => sendStates === 2)
