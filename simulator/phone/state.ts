import { computed, reactive, shallowReactive, watch } from 'vue'
import { accounts } from '../accounts.ts'
import type { Device } from '../devices/define.ts'
import { devices } from '../devices/list.ts'
import { findPage, folders, type Page } from '../fronts.ts'
import type { Switches, TimeOfDay, World } from '../types.ts'
import { addressOf, deviceFor, isLocal, leftInStorage, type Visit } from '../visit.ts'
import { sheet } from './sheet.ts'

const world = /\bworld=(\w+)/.exec(document.cookie)?.[1] ?? 'first'

/** The choices in the phone's panel. They survive a reload. */
interface Chosen {
  system: 'android' | 'ios'
  language: string
  account: string
  device: string
}
export const chosen = reactive<Chosen>({
  system: 'android',
  language: 'en_US',
  account: accounts[0]!.token,
  device: devices[0]!.wsn,
  ...read('chosen'),
})
watch(chosen, () => {
  keep('chosen', chosen)
  // Opened again, as the address of a page has the user and the device in it.
  if (views[0]?.page) void openPage(views[0].page)
})

export const visit = computed<Visit>(() => ({
  origin: location.origin,
  world,
  account: accounts.find(({ token }) => token === chosen.account)!,
  language: chosen.language,
  devices: server.devices,
  device: server.devices.find(({ wsn }) => wsn === chosen.device) ?? devices[0]!,
  statusBarHeight: chosen.system === 'ios' ? 47 : 32,
}))

/** A web view of the app, which is a frame here. */
export interface View {
  id: number
  address: string
  /** The entry in the list of pages, if it was opened from there. */
  page?: Page
  window?: Window
  /** The session storage that it starts with. */
  session: Record<string, string>
  /** The page reacts to the phone's back key itself. */
  keepsBack?: boolean
}

export const views = shallowReactive<View[]>([])
export const front = computed(() => views.at(-1))

export function openAddress(address: string, session: Record<string, string> = {}, page?: Page) {
  views.push({ id: Date.now(), address, session, page })
}

/** Opens a page from the list, with everything that other front ends would have stored before. */
export async function openPage(page: Page) {
  goHome()
  if (isLocal(page)) await tellServer({ wifi: deviceFor(page, visit.value).wsn })
  const { local, session } = leftInStorage(page, visit.value)
  for (const [name, value] of Object.entries(local)) localStorage.setItem(name, value)
  // A second tap may have opened it too.
  views.splice(0)
  openAddress(addressOf(page, visit.value), session, page)
}

/** The address to open when a page asks for one. Undefined if it is outside of the app. */
export function addressMeant(target: string, type?: number) {
  const outside = /^https?:/.test(target) && !/^https?:\/\/(127\.0\.0\.1|localhost|192\.168\.10\.10)[:/]/.test(target)
  if (outside || /^(?!https?:)\w+:/.test(target)) return
  const { front, path } = findPage(target, type, server.pages)
  return `${location.origin}${folders[front]}index.html#${path}`
}

export function goHome() {
  // An open question of the phone belongs to the page that is closed.
  sheet.value?.answer(undefined)
  views.splice(0)
}

export function close(view: View) {
  if (view === front.value) sheet.value?.answer(undefined)
  const at = views.indexOf(view)
  // A page may ask twice to be closed.
  if (at < 0) return
  views.splice(at, 1)
  // The page below is visible again.
  front.value?.window?.document.dispatchEvent(new Event('visibilitychange'))
}

// After a reload of the phone, the same pages are open as before.
addEventListener('pagehide', () =>
  keep(
    'open',
    views.map(({ id, address, window, page }) => ({
      id,
      address: window?.location.href ?? address,
      session: {},
      page,
    })),
  ),
)
views.push(...(Object.values(read('open')) as View[]))

export const server = reactive({
  pages: [] as Page[],
  devices: devices as Device[],
  scenes: [] as { id: number; name: string; path: string }[],
  switches: {} as Switches,
  wifi: null as string | null,
  time: undefined as TimeOfDay | undefined,
  shift: 0,
})

/** The phone's time. */
export const now = () => new Date(Date.now() + server.shift)

interface Change {
  switches?: Partial<Switches>
  wifi?: string | null
  time?: TimeOfDay
  /** The phone was opened. */
  opened?: true
  remembered?: Partial<World>
}

let before: Promise<unknown> = Promise.resolve()

/** Sends one change after another. Otherwise a late answer to an older change could undo a newer one. */
export function tellServer(change: Change = {}) {
  const tell = async () => {
    const reply = await fetch(`/phone/${world}/`, { method: 'POST', body: JSON.stringify(change) })
    Object.assign(server, await reply.json())
  }
  const told = before.then(tell, tell)
  before = told
  return told
}

export const logAddress = `/phone/${world}/log`

function read(name: string) {
  return JSON.parse(sessionStorage.getItem(`phone.${name}`) ?? '{}')
}
function keep(name: string, value: unknown) {
  sessionStorage.setItem(`phone.${name}`, JSON.stringify(value))
}
