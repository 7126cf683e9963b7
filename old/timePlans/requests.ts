import { local, readJson } from '../../base/storage.ts'
import type { Holiday, Strategy, Template } from '../shell/api.ts'
import { cloud } from '../shell/requests.ts'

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

export const getStrategies = cloud<{ enable: 0 | 1; rows: SentStrategy[] }, OfSite>('/strategy/list', { stored })
/** Whether a site follows its plans at all. */
export const switchStrategies = cloud<unknown, OfSite & { enable: 0 | 1 }>('/strategy/switch', { stored })
/** Once more, to the inverters that a plan didn't reach. */
export const sendStrategy = cloud<unknown, { strategyId: string }>('/strategy/send', { stored })
export const deleteStrategy = cloud<unknown, { strategyId: string }>('/strategy/delete', { stored })
export const getTemplates = cloud<KeptTemplate[], object>('/template/list', { stored: byUser })
export const deleteTemplate = cloud<unknown, { id: string }>('/template/delete', { stored: byUser })
/** All of the days that `dates` cover. */
export const saveUserHoliday = cloud<unknown, { dates: string; holiday: Holiday[] }>('/strategy/saveUserHoliday', {
  stored: byUser,
})

export const hasFailed = ({ sendStates }: { sendStates: SendState }) => sendStates !== 1 && sendStates !== 2
export const isSending = ({ snList }: Pick<SentStrategy, 'snList'>) => snList.some(({ sendStates }) => sendStates === 2)
