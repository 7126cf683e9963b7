import { shallowReactive } from 'vue'
import { isFact } from './facts.ts'
import type { Place, RegisterValue, Words } from './places.ts'

/** What the device holds, as far as the page knows. Rows show it; only a write that the device accepted changes it. */
export function createImage() {
  const now = shallowReactive(new Map<number, number>())
  const then = shallowReactive(new Map<number, number>())
  const chosen = shallowReactive(new Map<number, number>())

  const at: Words = (reg) => now.get(reg)
  /** As it was read, without what was saved since. */
  const asRead: Words = (reg) => then.get(reg)
  /** Choices that can't be saved stand before what the device holds. */
  const seen: Words = (reg) => chosen.get(reg) ?? now.get(reg)

  return {
    at,
    asRead,
    seen,
    load(words: Iterable<[register: number, word: number]>) {
      // What no register holds, only the page has kept: a clock that was set.
      for (const reg of now.keys()) if (reg < 0) now.delete(reg)
      for (const [reg, value] of words) {
        const word = isFact(reg) ? value : value & 0xffff
        now.set(reg, word)
        then.set(reg, word)
      }
    },
    accept(values: RegisterValue[]) {
      for (const { reg, val } of values) {
        now.set(reg, Number(val) & 0xffff)
        chosen.delete(reg)
        chosen.delete(-reg)
      }
    },
    /** Stands a choice beside the image, or takes it away again. */
    choose(place: Place, code?: number) {
      for (const reg in place.bits) chosen.delete(Number(reg))
      if (place.view) chosen.delete(place.view)
      if (code === undefined) return
      const values = place.view ? [{ reg: place.view, val: code }] : place.write(code, at)
      for (const { reg, val } of values ?? []) chosen.set(reg, Number(val) & 0xffff)
    },
    /** Facts are known without the device. */
    forget() {
      for (const words of [now, then]) for (const reg of words.keys()) if (!isFact(reg)) words.delete(reg)
      chosen.clear()
    },
    /** Nobody knows what these hold now; that they were read stays true. */
    doubt(values: RegisterValue[]) {
      for (const { reg } of values) now.delete(reg)
    },
    /** Rows and lists that hang on such a word are missing meanwhile. */
    isDoubted: () => [...then.keys()].some((reg) => !now.has(reg)),
  }
}
