import type { OptionItem } from '../../components/names.ts'
import type { Paged } from '../../components/paging.ts'
import { get, post, type How } from '../shell/calls.ts'
import type { Fields } from '../shell/cloud.ts'

export interface DictionaryRow {
  /** The text, in the language that was asked for. */
  code: string
  value: string
  remark?: string
  conversion?: string
}

export interface Site {
  siteId: string
  siteName: string
}

export const getDictionary = post<DictionaryRow[]>('/helvan/v1/sys/dictory', { page: ['lang'] })

const queryDictionaries = post<Record<string, DictionaryRow[]>>('/helvan/v1/sys/queryDicByDictStrings', {
  page: ['lang'],
})

/** Several dictionaries at once, each under its code. */
export const getDictByCodes = (codes: string[], how?: How) => queryDictionaries({ dictCode: codes.join(',') }, how)

export const dictionaryOptions = (rows?: DictionaryRow[] | null): OptionItem[] =>
  (rows ?? []).map(({ code, value }) => ({ label: code, value }))

const querySites = post<Paged<Site>>('/helvan/v1/overview/siteList')

/** All sites of the user come in one page. */
export const getSiteList = (how?: How) => querySites({ pageNo: 1, pageSize: 99999 }, how)

export const getUserInfo = get<Fields>('/helvan/v1/user/userInfo')
