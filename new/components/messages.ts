import { reactive } from 'vue'
import type { Fields } from '../shell/cloud.ts'
import { getDictionary } from './requests.ts'

/** What the message centre and the alarm pages share while the app is open. */
export const messageCenter = reactive({
  /** Names of the device categories, by their codes. */
  categoryDictionary: {} as Record<string, string>,
  /** Holds the message that was opened from the list, as "messageDetail". */
  messageDataMap: {} as Record<string, Fields>,
})

/** Pages don't wait for these names: until they are there, devices show only their serial numbers. */
export async function loadCategories() {
  if (Object.keys(messageCenter.categoryDictionary).length) return
  const rows = await getDictionary({ dictCode: 'DEVICE_CATEGORY' }, { quiet: true })
  messageCenter.categoryDictionary = Object.fromEntries((rows ?? []).map(({ value, code }) => [value, code]))
}
