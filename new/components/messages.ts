import { reactive } from 'vue'
import type { Fields } from '../shell/cloud.ts'
import { getDictionary } from './requests.ts'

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
