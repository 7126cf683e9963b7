import { reactive } from 'vue'
import type { Fields } from '../shell/request.ts'
import { post } from '../shell/requests.ts'
import { getDictionary, type Paged } from './requests.ts'

/** Messages of the platform. */
export const getInformationList = post<Paged<Fields>>('/helvan/v1/dissPushMsg/msgPage')
export const setReadStatus = post('/helvan/v1/dissPushMsg/readStatus')

/** What the message centre and the alarm pages share while the app is open. */
export const messageCenter = reactive({
  /** Names of the device categories, by their codes. */
  categoryDictionary: {} as Record<string, string>,
  /** The message that is opened stands under "messageDetail". */
  messageDataMap: {} as Record<string, Fields>,
  searchDataMap: {} as Record<string, unknown>,
  tabList: [1, 0, 0],
  activeTab: 0,
  messageTab: '',
})

/** Nothing waits for these names, and without them the serial numbers are enough. */
export async function loadCategories() {
  if (Object.keys(messageCenter.categoryDictionary).length) return
  const rows = await getDictionary({ dictCode: 'DEVICE_CATEGORY' }, { quiet: true })
  messageCenter.categoryDictionary = Object.fromEntries((rows ?? []).map(({ value, code }) => [value, code]))
}
