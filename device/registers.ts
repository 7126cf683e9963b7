import { settings } from '../base/settings.ts'
import type { RegisterValue } from './places.ts'

// Of many settings nobody knows the register. Tables give them a free number and mark them as a guess; a deployment's
// settings say which registers its devices really use.

/**
 * The device's own register for each of ours, or true if they are all the same. '@' and our register give its position
 * in an answer that has an order of its own: { 620: 1120, '@620': 190 }.
 */
export type Known = true | Record<string, number>

/** What the settings name for a line, an accessory, or a request whose body is a guess. Invalid numbers are ignored. */
export const knownOf = (name: string): Known => {
  const { registers } = settings
  const named = registers === true || registers?.[name]
  if (named === true) return true
  const own = Object.entries(named || {}).filter(([, reg]) => /^\d+$/.test(String(reg)) && reg < 0x10000)
  return Object.fromEntries(own.map(([ours, reg]) => [ours, Number(reg)]))
}

export const knows = (known: Known, reg: number) => known === true || reg in known

/**
 * How the registers of a page translate to the device's own: what the settings name, and which registers are guesses.
 */
export interface Numbering {
  known: Known
  assumed: Iterable<number>
  /** Registers that the order of the device's answer doesn't list. */
  unplaced?: number[]
}
export const asTheyStand: Numbering = { known: true, assumed: [] }

/**
 * The device's values under our register numbers. A guess that the settings don't name is dropped, because the device
 * may have something else there. In an answer with an order of its own the values already have our numbers.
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

/** The position of a register that the order doesn't list. Simulated devices have those behind all others. */
export const placeFor = (known: Known, reg: number): number | undefined =>
  known === true ? 1000 + reg : known[`@${reg}`]

/** The same values under the device's own register numbers. */
export const theirs = (values: RegisterValue[], { known }: Numbering) =>
  values.map(({ reg, val }) => ({ reg: known === true ? reg : (known[reg] ?? reg), val }))
