import { ref } from 'vue'
import { call } from '../../base/phone.ts'
import { local, readJson } from '../../base/storage.ts'

/** Storage key of the curves that the user has switched on or off, on all charts with a series of that key. */
const KEY = 'CHART_SWITCH_CACHE'
type Switches = Record<string, boolean>

const switches = ref<Switches>({})
let flips = 0

function read(text: unknown): Switches | undefined {
  const value = readJson(text)
  if (value && typeof value === 'object' && !Array.isArray(value)) return value as Switches
}

export const isShown = ({ keyName, visible = true }: { keyName: string; visible?: boolean }) =>
  Boolean(switches.value[keyName] ?? visible)

export function saveSwitchStatus(keyName: string, on: boolean) {
  flips++
  switches.value = { ...switches.value, [keyName]: on }
  const value = JSON.stringify(switches.value)
  localStorage.setItem(KEY, value)
  void call('cache', { action: 'put', key: KEY, value })
}

/** Loads the switches from storage, and from the phone, which knows those of the app's other web views. */
export async function recallSwitches() {
  switches.value = read(local(KEY)) ?? {}
  const before = flips
  const answer = await call('cache', { action: 'get', key: KEY })
  const kept = answer?.data?.key === KEY ? read(answer.data.value) : undefined
  if (!kept || flips !== before) return
  switches.value = kept
  localStorage.setItem(KEY, JSON.stringify(kept))
}
