import { computed, reactive, shallowReactive, watch } from 'vue'
import { accounts } from '../accounts.ts'
import type { Device } from '../devices/define.ts'
import { devices } from '../devices/list.ts'
import { findPage, folders, type Page } from '../fronts.ts'
import type { Switches, TimeOfDay, World } from '../types.ts'
import { addressOf, deviceFor, isLocal, leftInStorage, type Visit } from '../visit.ts'
import { sheet } from './sheet.ts'

const world = /\bworld=(\w+)/.exec(document.cookie)?.[1] ?? 'first'

/** What the person who holds the phone has chosen; it survives a reload. */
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
  // A page learns from its address who holds which phone.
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

/** One page of the app: a frame here, a web view there. */
export interface View {
  id: number
  address: string
  /** What it was opened as, when that was from the phone's list. */
  page?: Page
  window?: Window
  /** Session storage that it finds at its first page. */
  session: Record<string, string>
  /** It answers the phone's back key itself. */
  keepsBack?: boolean
}

export const views = shallowReactive<View[]>([])
export const front = computed(() => views.at(-1))

export function openAddress(address: string, session: Record<string, string> = {}, page?: Page) {
  views.push({ id: Date.now(), address, session, page })
}

/** Opens a page of the list as if the other front ends had been there before. */
export async function openPage(page: Page) {
  goHome()
  if (isLocal(page)) await tellServer({ wifi: deviceFor(page, visit.value).wsn })
  const { local, session } = leftInStorage(page, visit.value)
  for (const [name, value] of Object.entries(local)) localStorage.setItem(name, value)
  // A second tap has opened it meanwhile.
  views.splice(0)
  openAddress(addressOf(page, visit.value), session, page)
}

/** What a page means by the address that it wants opened; nothing when it leads out of the app. */
export function addressMeant(target: string, type?: number) {
  const outside = /^https?:/.test(target) && !/^https?:\/\/(127\.0\.0\.1|localhost|192\.168\.10\.10)[:/]/.test(target)
  if (outside || /^(?!https?:)\w+:/.test(target)) return
  const { front, path } = findPage(target, type, server.pages)
  return `${location.origin}${folders[front]}index.html#${path}`
}

export function goHome() {
  // What the phone was asking belonged to the page that goes.
  sheet.value?.answer(undefined)
  views.splice(0)
}

export function close(view: View) {
  if (view === front.value) sheet.value?.answer(undefined)
  const at = views.indexOf(view)
  // A page may say twice that it is done.
  if (at >= 0) views.splice(at, 1)
}

// A reload of the phone keeps the pages that are open, where they have got to.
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

/** What the phone's clock shows. */
export const now = () => new Date(Date.now() + server.shift)

interface Change {
  switches?: Partial<Switches>
  wifi?: string | null
  time?: TimeOfDay
  /** The phone was taken in hand. */
  opened?: true
  remembered?: Partial<World>
}

let before: Promise<unknown> = Promise.resolve()

/** One change after another, or an older answer would undo what a newer one has told. */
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
