import { shallowReactive } from 'vue'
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
      chosen.clear()
      for (const [reg, word] of words) {
        now.set(reg, word & 0xffff)
        then.set(reg, word & 0xffff)
      }
    },
    accept(values: RegisterValue[]) {
      for (const { reg, val } of values) {
        now.set(reg, Number(val) & 0xffff)
        chosen.delete(reg)
      }
    },
    /** Stands a choice beside the image, or takes it away again. */
    choose(place: Place, code?: number) {
      for (const reg in place.bits) chosen.delete(Number(reg))
      const values = code === undefined ? undefined : place.write(code, at)
      for (const { reg, val } of values ?? []) chosen.set(reg, Number(val) & 0xffff)
    },
    forget() {
      for (const words of [now, then, chosen]) words.clear()
    },
    /** Nobody knows what these hold now; that they were read stays true. */
    doubt(values: RegisterValue[]) {
      for (const { reg } of values) now.delete(reg)
    },
  }
}
