/*
 * Makes a page in one of the phone's frames believe that it runs in the app's web view. `enter`
 * finds the view that belongs to the frame, then replaces globals of the page: navigator, clock,
 * session storage, history, the app's bridges and touch input. What the page posts to a bridge
 * goes to `receive` or `receiveCall`, and the window kept in the view is the way back for answers.
 */
import { radioOf } from './bluetooth.ts'
import { receive, receiveCall } from './services.ts'
import { note } from './log.ts'
import { chosen, server, views, type View } from './state.ts'

type Page = Window & typeof globalThis

const systems = {
  android: {
    userAgent:
      'Mozilla/5.0 (Linux; Android 14; Phone 8) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 Chrome/126.0.0.0 Mobile Safari/537.36',
    platform: 'Linux armv81',
    vendor: 'Google Inc.',
  },
  ios: {
    userAgent:
      'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
    platform: 'iPhone',
    vendor: 'Apple Computer, Inc.',
  },
}

/** Makes a frame the app's web view. Every page calls this before its own scripts, also after a reload. */
export function enter(page: Page) {
  // A page outside a frame has no `frameElement`, so the id becomes NaN, matches no view, and the
  // page stays as it is.
  const id = Number((page.frameElement as HTMLElement | null)?.dataset.view)
  const view = views.find((view) => view.id === id)
  if (!view) return
  view.window = page
  // The request to handle the back key belonged to the page before. If it stayed, the back key
  // would only send a message that the new page may not expect.
  view.keepsBack = false
  // Own properties hide the getters that the navigator inherits, which can't simply be assigned.
  for (const [name, value] of Object.entries({ ...systems[chosen.system], maxTouchPoints: 5 }))
    Object.defineProperty(page.navigator, name, { value, configurable: true })
  giveClock(page)
  giveSession(page, view)
  giveHistory(page)
  giveBridge(page, view)
  touchByMouse(page)
  reportProblems(page)
  // Waits for `load`, so that listeners which the page's scripts add while it loads don't miss the
  // event.
  page.addEventListener('load', () => page.document.dispatchEvent(new page.Event('deviceready')))
}

/** Gives the page the phone's time. Its timers aren't changed. */
function giveClock(page: Page) {
  // Keeps the real class before it is replaced. Otherwise `now` would call itself.
  const { Date } = page
  const { shift } = server
  const now = () => Date.now() + shift
  // Only a call without arguments is shifted. With a shift of 3600000, `new Date()` is an hour
  // ahead, while `new Date(0)` is still 1970.
  page.Date = class extends Date {
    constructor(...parts: unknown[]) {
      super(...((parts.length ? parts : [now()]) as [number]))
    }
    static override now = now
  } as DateConstructor
}

/**
 * Puts the app's objects on the window under the names that the chosen system uses. The one-way
 * channel takes JSON text on both systems.
 */
function giveBridge(page: Page, view: View) {
  const oneWay = { postMessage: (text: string) => receive(view, JSON.parse(text)) }
  const host = {
    // The remote settings have a separate channel to open the app's time-of-use page.
    VexaraBluetooth: radioOf(view),
    pageMessage: { postMessage: (message: object) => receive(view, { event: 'pageMessage', data: message }) },
    android: { getZendeskJwtToken: () => 'simulated' },
  }
  const openSystemWifiSetting = () => receive(view, { event: 'openSystemWifiSetting' })
  Object.assign(
    page,
    host,
    chosen.system === 'android'
      ? {
          nativeJSObject: { ...oneWay, openSystemWifiSetting },
          VexaraJSBridgeAndroid: { postMessage: (text: string) => receiveCall(view, JSON.parse(text)) },
        }
      : {
          webkit: {
            messageHandlers: {
              nativeJSObject: { ...oneWay, openSystemWifiSetting },
              VexaraJSBridgeiOS: {
                // On iOS a call arrives as an object, on Android as text that is parsed first.
                postMessage: (message: Parameters<typeof receiveCall>[1]) => receiveCall(view, message),
              },
            },
          },
        },
  )
}

/** Gives each frame its own session storage, as web views have. The browser would share one between all frames. */
function giveSession(page: Page, view: View) {
  // Must be read before the property is redefined below, as all frames still write to this one
  // storage.
  const shared = page.sessionStorage
  // The dot keeps views apart: without it, keys of view 12 would also count as keys of view 1.
  const prefix = `view${view.id}.`
  const names = () => Object.keys(shared).flatMap((key) => (key.startsWith(prefix) ? [key.slice(prefix.length)] : []))
  const own = {
    getItem: (name: string) => shared.getItem(prefix + name),
    setItem: (name: string, value: string) => shared.setItem(prefix + name, value),
    removeItem: (name: string) => shared.removeItem(prefix + name),
    clear: () => names().forEach(own.removeItem),
    key: (index: number) => names()[index] ?? null,
    get length() {
      return names().length
    },
  }
  // Pages may use `getItem('a')` or plain `sessionStorage.a`. The proxy sends both to the same
  // prefixed key.
  const value = new Proxy(own as Record<string, unknown>, {
    // A missing name reads as undefined here, while `getItem` still gives null, as in real
    // storage.
    get: (_, name) => (name in own ? Reflect.get(own, name) : (own.getItem(String(name)) ?? undefined)),
    // The trap must return true, or an assignment in strict mode throws.
    set: (_, name, value) => (own.setItem(String(name), value), true),
    has: (_, name) => name in own || own.getItem(String(name)) !== null,
    deleteProperty: (_, name) => (own.removeItem(String(name)), true),
    ownKeys: names,
    // `Object.keys` lists only names with an enumerable descriptor, and a proxy must call them
    // configurable when its target lacks them.
    getOwnPropertyDescriptor: (_, name) => ({ value: own.getItem(String(name)), enumerable: true, configurable: true }),
  })
  Object.defineProperty(page, 'sessionStorage', { value, configurable: true })
  // Hands over what was left for this view once. Emptying it afterwards keeps a reload from
  // overwriting newer values of the page.
  for (const [name, left] of Object.entries(view.session)) own.setItem(name, left)
  view.session = {}
}

interface Navigation {
  currentEntry: { index: number }
  entries(): { key: string }[]
  traverseTo(key: string): { committed: Promise<unknown>; finished: Promise<unknown> }
}

/** Gives each frame its own history too. Otherwise going back in one frame would change another. */
function giveHistory(page: Page) {
  const { navigation } = page as unknown as { navigation?: Navigation }
  // Without the Navigation API the browser's own history methods stay in place.
  if (!navigation) return
  const go = (steps = 0) => {
    if (!steps) return page.location.reload()
    // At index 2, `go(-1)` picks entry 1. Beyond either end there is no entry, and nothing
    // happens.
    const entry = navigation.entries()[navigation.currentEntry.index + steps]
    if (!entry) return
    const { committed, finished } = navigation.traverseTo(entry.key)
    // Both promises reject when the navigation is interrupted, which would otherwise show up as
    // unhandled rejections.
    committed.catch(() => {})
    finished.catch(() => {})
  }
  Object.assign(page.history, { go, back: () => go(-1), forward: () => go(1) })
}

/** Turns mouse events into touch events, as pickers and sliders react only to these. */
function touchByMouse(page: Page) {
  // The element where the touch began. It gets all events until the end, even when the pointer
  // leaves it, as with real touches.
  let target: EventTarget | null = null
  const follow = (kind: string, event: MouseEvent & { sourceCapabilities?: { firesTouchEvents: boolean } }) => {
    // A real finger also causes mouse events. They are skipped, or the page would see each touch
    // twice.
    if (event.sourceCapabilities?.firesTouchEvents) return
    if (kind === 'touchstart') target = event.target
    if (!target) return
    const { clientX, clientY, pageX, pageY, screenX, screenY } = event
    const finger = new page.Touch({ identifier: 1, target, clientX, clientY, pageX, pageY, screenX, screenY })
    // At the end the finger no longer counts as touching and appears only in `changedTouches`.
    const down = kind === 'touchend' ? [] : [finger]
    const fingers = { touches: down, targetTouches: down, changedTouches: [finger] }
    target.dispatchEvent(new page.TouchEvent(kind, { bubbles: true, cancelable: true, ...fingers }))
    if (kind === 'touchend') target = null
  }
  // A finger that moves doesn't select text.
  page.addEventListener('selectstart', (event) => {
    if (!(event.target as Element).matches?.('input, textarea')) event.preventDefault()
  })
  const kinds = { mousedown: 'touchstart', mousemove: 'touchmove', mouseup: 'touchend' } as const
  // Listens in the capture phase, so a page that stops mouse events further down doesn't stop the
  // touches.
  for (const [mouse, touch] of Object.entries(kinds) as [keyof typeof kinds, string][])
    page.addEventListener(mouse, (event) => follow(touch, event), true)
}

function reportProblems(page: Page) {
  page.addEventListener('error', ({ message }) => message && note('problem', message))
  page.addEventListener('unhandledrejection', ({ reason }) => note('problem', String(reason)))
  // Keeps the original, so that messages still reach the browser's console as well as the log.
  const { error } = page.console
  page.console.error = (...parts: unknown[]) => {
    error(...parts)
    note('problem', parts.map(String).join(' '))
  }
}
