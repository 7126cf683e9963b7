import { within } from '../base/poll.ts'
import { keepOpenFor } from '../base/saves.ts'

/** What is being saved, by the address of its page or by the device that it is about. */
const underWay = new Map<string, Promise<unknown>>()

/** Notes that something is being saved, until it is done. The web view stays open for it. */
export async function noted<T>(about: string, saving: Promise<T>): Promise<T> {
  underWay.set(about, saving)
  keepOpenFor(
    saving.then(
      (taken) => taken !== false,
      () => false,
    ),
  )
  try {
    return await saving
  } finally {
    if (underWay.get(about) === saving) underWay.delete(about)
  }
}

/** For a page that was left while it saved, and opened again: read now, it would show the old values, and could save those. */
export async function untilSaved(about: string) {
  const saving = underWay.get(about)?.catch(() => {})
  if (saving) await within(10_000, saving)
}
