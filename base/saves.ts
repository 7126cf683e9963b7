import { takeBackKey } from './backKey.ts'
import { send } from './phone.ts'
import { pause, within } from './poll.ts'
import { isLeaving, staying } from './stay.ts'
import { busy } from './toast.ts'
import { t } from './words.ts'

/**
 * The saves under way. Each tells whether it was accepted. Closing the web view would cut them off, and whatever is
 * queued behind them, so leaving waits for all of them.
 */
const saves = new Set<Promise<boolean>>()
let release = () => {}

/** Leaves the web view. A front end that was opened by another one in the same view has a way of its own. */
export const exit = { go: () => send('closePage') }

/** The phone's back key does the same as the arrow of a page. Without this it would close the web view at once. */
const back = () => (history.state?.back ? history.back() : void leaveSaved(exit.go))

/** A save that fails or gives false wasn't accepted. */
export function keepOpenFor(save: Promise<unknown>) {
  const taken = save.then(
    (outcome) => outcome !== false,
    () => false,
  )
  if (!saves.size) release = takeBackKey(back, true)
  saves.add(taken)
  void taken.then(() => {
    saves.delete(taken)
    if (!saves.size) release()
  })
}

async function allTaken() {
  while (saves.size) {
    if ((await Promise.all(saves)).includes(false)) return false
    await pause(0) // one of them may have a next step, which begins now
  }
  return true
}

/** What pages still have to say before the web view closes, as nobody could read it afterwards. */
const lastWords = new Set<() => boolean>()

/** Until the returned function is called, leaving the web view asks `say` first. If it gives true, the page stays for now. */
export function sayBeforeLeaving(say: () => boolean) {
  const freeBackKey = takeBackKey(back, true)
  lastWords.add(say)
  return () => {
    lastWords.delete(say)
    freeBackKey()
  }
}

let isWaiting = false
/**
 * Calls `go` once everything is saved, or after 20 seconds: some devices take minutes to answer. If something wasn't
 * taken, or a page has to say something, it stays; the next attempt leaves.
 */
export async function leaveSaved(go: () => void) {
  if (isWaiting || isLeaving()) return
  isWaiting = true
  const areTaken = !saves.size || (await busy(within(20_000, allTaken()), t('EVChange.settingUp')))
  const hasSaid = areTaken !== false && [...lastWords].some((say) => say())
  if (hasSaid) await pause(500) // the second of two taps doesn't leave
  isWaiting = false
  if (hasSaid || areTaken === false) return
  saves.clear() // what is too slow isn't waited for again
  release()
  go()
}

/** The last save of each page or device. */
const last = new Map<string, Promise<unknown>>()

/**
 * Keeps the web view open for a save. If the user goes to another page meanwhile, the event `saved` makes that one load
 * its values again. With `about`, the address or the device that it changes, pages can wait for it: see `untilSaved`.
 */
export function trackSave<T>(save: Promise<T>, about?: string): Promise<T> {
  if (about) last.set(about, save)
  keepOpenFor(save)
  const here = staying()
  const tell = () => here.aborted && dispatchEvent(new Event('saved'))
  save.then(tell, tell)
  return save
}

/**
 * Wait for this before reading what a page may still be saving: opened again too soon, it would show the old values, and
 * could save them. It takes 10 seconds at most, as the page is empty until then.
 */
export async function untilSaved(about: string) {
  await within(
    10_000,
    Promise.resolve(last.get(about)).catch(() => {}),
  )
}
