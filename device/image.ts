import { shallowReactive } from 'vue'
import { isFact } from './facts.ts'
import type { Place, RegisterValue, Words } from './places.ts'

/** The device's registers as the page knows them. Only a read, or a write that the device accepted, changes them. */
export function createImage() {
  const now = shallowReactive(new Map<number, number>())
  const then = shallowReactive(new Map<number, number>())
  const chosen = shallowReactive(new Map<number, number>())

  const at: Words = (reg) => now.get(reg)
  /** The values of the last read, without later writes. */
  const asRead: Words = (reg) => then.get(reg)
  /** With choices that aren't written, only shown (see `unsaved`). */
  const seen: Words = (reg) => chosen.get(reg) ?? now.get(reg)

  return {
    at,
    asRead,
    seen,
    load(words: Iterable<[register: number, word: number]>) {
      // Negative numbers aren't registers. The page has kept them itself, for a clock that was set.
      for (const reg of now.keys()) if (reg < 0) now.delete(reg)
      for (const [reg, value] of words) {
        const word = isFact(reg) ? value : value & 0xffff
        now.set(reg, word)
        then.set(reg, word)
        // The device has come to it: from now on its own value counts.
        if (chosen.get(reg) === word) chosen.delete(reg)
      }
    },
    accept(values: RegisterValue[]) {
      for (const { reg, val } of values) {
        now.set(reg, Number(val) & 0xffff)
        chosen.delete(reg)
        chosen.delete(-reg)
      }
    },
    /** Sets such a choice, or removes it. */
    choose(place: Place, code?: number) {
      for (const reg in place.bits) chosen.delete(Number(reg))
      if (place.view) chosen.delete(place.view)
      if (code === undefined) return
      const values = place.view ? [{ reg: place.view, val: code }] : place.write(code, at)
      for (const { reg, val } of values ?? []) chosen.set(reg, Number(val) & 0xffff)
    },
    /** Facts stay: they don't come from the device's registers. */
    forget() {
      for (const words of [now, then]) for (const reg of words.keys()) if (!isFact(reg)) words.delete(reg)
      chosen.clear()
    },
    /** What the device no longer tells is unread. Facts stay: where they can't be found out, the last ones count. */
    lose(registers: number[]) {
      for (const words of [now, then]) for (const reg of registers) if (!isFact(reg)) words.delete(reg)
    },
    /** After a write without an answer, the values of these registers are unknown. */
    doubt(values: RegisterValue[]) {
      for (const { reg } of values) now.delete(reg)
    },
    /** Whether there are such registers. Rows that depend on them are missing until the next read. */
    isDoubted: () => [...then.keys()].some((reg) => !now.has(reg)),
  }
}
