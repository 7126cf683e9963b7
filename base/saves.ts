import { takeBackKey } from './backKey.ts'
import { send } from './phone.ts'
import { within } from './poll.ts'
import { isLeaving } from './stay.ts'
import { busy } from './toast.ts'

/**
 * What is being saved, and whether it was taken. It would end with the web view, and what waits behind it would never be
 * sent: so the way out waits for all of it.
 */
const saves = new Set<Promise<boolean>>()
const awaited = new WeakSet<Promise<boolean>>()
let release = () => {}

/** Leaves the web view. A front end that was opened by another one in the same view has a way of its own. */
export const exit = { go: () => send('closePage') }

/** The phone's back key does the same as the arrow of a page. Without this it would close the web view at once. */
const back = () => (history.state?.back ? history.back() : void leaveSaved(exit.go))

export function keepOpenFor(save: Promise<boolean>) {
  if (!saves.size) release = takeBackKey(back, true)
  saves.add(save)
  void save.then(() => {
    saves.delete(save)
    if (!saves.size) release()
  })
}

let isWaiting = false
/**
 * Calls `go` once everything is saved, or after 20 seconds: some devices take minutes to answer. If something wasn't
 * taken, the page stays and says so; the next attempt leaves.
 */
export async function leaveSaved(go: () => void) {
  if (isWaiting || isLeaving()) return
  isWaiting = true
  const isTaken = await allTaken()
  isWaiting = false
  if (isTaken) go()
}

async function allTaken(): Promise<boolean> {
  const open = [...saves].filter((save) => !awaited.has(save))
  if (!open.length) return true
  const taken = await busy(within(20_000, Promise.all(open)))
  for (const save of open) awaited.add(save)
  // By now the next step of one of them may have begun.
  return !taken || (taken.every(Boolean) && allTaken())
}
