import { placeOf, registersIn, type At } from './places.ts'
import { placeFor, type Numbering } from './registers.ts'

/**
 * What stands where in the list that a device answers with. A number: register n stands at position n + order (-1 where
 * the list begins with register 1). Otherwise a table: position to place.
 */
export type Order = number | Positions
export type Positions = Record<number, At>

export const placedIn = (order: Positions) => new Set(Object.values(order).flatMap((at) => registersIn(placeOf(at))))

/** The order, with the positions that the settings name: they count more than ours, of which some are guesses. */
export function completed(order: Order, { known, unplaced = [] }: Numbering): Order {
  if (typeof order === 'number') return order
  const named = Object.keys(known).filter((name) => name.startsWith('@'))
  const moved = known === true ? unplaced : named.map((name) => Number(name.slice(1)))
  const kept = Object.entries(order).filter(([, at]) => !registersIn(placeOf(at)).some((reg) => moved.includes(reg)))
  return Object.fromEntries([...kept, ...moved.map((reg) => [placeFor(known, reg), reg])])
}

/**
 * The words in the list that a device answers with; nothing when there are none. Older devices answer with values as
 * they are shown, newer ones with the words of their registers.
 */
export function wordsIn(answer: unknown, order: Order, asShown = false): Map<number, number> | undefined {
  if (!Array.isArray(answer)) return undefined
  const words = new Map<number, number>()
  const missing: number[] = []
  for (const [position, given] of answer.entries()) {
    if (typeof order !== 'number' && !(position in order)) continue
    const place = placeOf(typeof order === 'number' ? position - order : order[position]!)
    const registers = registersIn(place)
    const value = Number.parseFloat(given)
    const isWord = !asShown && !Number.isNaN(value) && registers.length === 1 && place.bits[registers[0]!] === 0xffff
    const shown = asShown ? value : value / (place.scale ?? 1)
    const found = isWord ? [{ reg: registers[0]!, val: value }] : place.write(shown, (reg) => words.get(reg) ?? 0)
    if (!found) missing.push(...registers)
    for (const { reg, val } of found ?? []) words.set(reg, Number(val))
  }
  // What the answer leaves out is unread, with all that shares its register: it never looks like a zero.
  for (const reg of missing) words.delete(reg)
  return words.size ? words : undefined
}
