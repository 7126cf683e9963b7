import { settings } from '../base/settings.ts'
import type { RegisterValue } from './places.ts'

// Many settings have a name, but nobody knows their register. Tables give each a free number and mark it; which
// registers a deployment's devices really use stands in its settings.

/**
 * The device's own number for each of ours, or that they are the same. Where its answer has an order in which we know no
 * place for one, that stands beside it: { 620: 1120, '@620': 190 }.
 */
export type Known = true | Record<string, number>

/** What the settings say of a line, an accessory, or a request whose body is a guess. What is no register names none. */
export const knownOf = (name: string): Known => {
  const { registers } = settings
  const named = registers === true || registers?.[name]
  if (named === true) return true
  const own = Object.entries(named || {}).filter(([, reg]) => /^\d+$/.test(String(reg)) && reg < 0x10000)
  return Object.fromEntries(own.map(([ours, reg]) => [ours, Number(reg)]))
}

export const knows = (known: Known, reg: number) => known === true || reg in known

/** What the pages of a device go by: beside what is known, the registers that they read on a guess. */
export interface Numbering {
  known: Known
  assumed: Iterable<number>
  /** Registers without a place in the order of the device's answer. */
  unplaced?: number[]
}
export const asTheyStand: Numbering = { known: true, assumed: [] }

/**
 * What a device holds, under our numbers. A register that nobody has named stays unread: the device has something else
 * there. Where the answer has an order of its own, a name only says that our guess is right.
 */
export function ours<T>(held: Map<number, T>, { known, assumed }: Numbering, ordered = false): Map<number, T> {
  if (known === true) return held
  const own = new Map(held)
  for (const reg of assumed) {
    const found = reg in known ? held.get(ordered ? reg : known[reg]!) : undefined
    if (found === undefined) own.delete(reg)
    else own.set(reg, found)
  }
  return own
}

/** Simulated devices have what nobody knows to be anywhere behind all others. */
export const placeFor = (known: Known, reg: number): number | undefined =>
  known === true ? 1000 + reg : known[`@${reg}`]

/** The same values, as the device counts its registers. */
export const theirs = (values: RegisterValue[], { known }: Numbering) =>
  values.map(({ reg, val }) => ({ reg: known === true ? reg : (known[reg] ?? reg), val }))
