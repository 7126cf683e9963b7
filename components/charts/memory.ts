import { ref } from 'vue'
import { call } from '../../base/phone.ts'
import { local, readJson } from '../../base/storage.ts'

/** Which curves the user has switched on and off. It holds on every chart that shows a series of the same key. */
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

/** Takes over what was chosen in other web views of the app, as far as it can be read. */
export async function recallSwitches() {
  switches.value = read(local(KEY)) ?? {}
  const before = flips
  const answer = await call('cache', { action: 'get', key: KEY })
  const kept = answer?.data?.key === KEY ? read(answer.data.value) : undefined
  if (!kept || flips !== before) return
  switches.value = kept
  localStorage.setItem(KEY, JSON.stringify(kept))
}
