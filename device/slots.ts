import type { Channel, Outcome } from './channels.ts'
import { openDevice, type Device } from './device.ts'
import { placeOf, type At, type Place, type Words } from './places.ts'
import type { Label, SlotsRow, ValueRow } from './rows.ts'

/** An entry of a list, as words that are counted from 0. */
export type Slot = number[]

/** A time that is still to be chosen: no clock shows it. */
export const unset = 0xffff

/** What people can add, change, switch and delete: a period with what holds in it, say. */
export interface Entries {
  /** How many there can be. */
  count: number
  /** What can be set in an entry. */
  rows: ValueRow[]
  /** A new entry. */
  fresh: Slot
  /** Where an entry is switched on and off, if it can be. */
  on?: Place
  /** They are always there: none is added or deleted. */
  fixed?: true
  /**
   * What is said while there are none, to whoever wants more than there can be, of one that ends on the next day, and asked
   * before one is deleted.
   */
  says?: { none?: Label; full?: Label; overnight?: Label; remove?: Label }
  /** What is wrong with an entry, or with it beside the others: a message key. */
  wrong?: (at: Words, others: Slot[]) => string | undefined
}

/** Entries in a device's registers. */
export interface Slots extends Omit<Entries, 'fresh'> {
  /** What a new one begins with can hang on what else the device holds. */
  fresh: Slot | ((at: Words) => Slot)
  /** Where the words of each entry stand. */
  words: (slot: number) => At[]
  /** What a free entry is written as, if not as zeros, which are free in any case. */
  free?: Slot
  /** What marks an entry that is there, if not just that it isn't free. */
  used?: (at: Words) => unknown
  /** Each entry is written by itself, in a place that it keeps; else the list is written whole, without gaps. */
  each?: true
  /** Takes the number of an entry that is added, and how many are left when one is deleted. */
  counter?: number
}

/** Entries that follow each other, so many registers each. */
export const inTurn =
  (first: number, size: number): Slots['words'] =>
  (slot) =>
    Array.from({ length: size }, (_, word) => first + slot * size + word)

/** An entry's own words, as conditions and places read them. */
export const wordsOf =
  (slot: Slot): Words =>
  (word) =>
    slot[word]
const isUsed = ({ fixed, used, free = [] }: Slots, slot: Slot) =>
  fixed ||
  (used ? !!used(wordsOf(slot)) : slot.some(Boolean) && slot.some((word, index) => word !== (free[index] ?? 0)))

/** What the device holds, by the places of the entries; nothing while any of it is unread. */
export function readSlots(slots: Slots, at: Words): Map<number, Slot> | undefined {
  const all = Array.from({ length: slots.count }, (_, slot) => slots.words(slot).map((word) => placeOf(word).read(at)))
  if (all.flat().includes(undefined)) return undefined
  return new Map([...(all as Slot[]).entries()].filter(([, slot]) => isUsed(slots, slot)))
}

/** Whether the list was changed on the page, and isn't saved. */
export function isChanged(row: SlotsRow, { lists, image }: Device) {
  const list = lists.get(row)
  return !!list && String(list) !== String([...(readSlots(row.slots, image.at)?.values() ?? [])])
}

const pairs = (places: At[], slot: Slot = []) =>
  places.map((place, word): [Place, number] => [placeOf(place), slot[word] ?? 0])

const isShared = ([{ bits }]: [Place, number]) => Object.values(bits).some((part) => part !== 0xffff)

/** The whole list in one write, without gaps. */
export const writeSlots = ({ count, words, free }: Slots, list: Slot[], device: Device) =>
  device.write(Array.from({ length: count }, (_, slot) => pairs(words(slot), list[slot] ?? free)).flat())

/**
 * One entry in the place that it keeps: a new one in the first that is free, and one that goes leaves its place free.
 * One that the device no longer holds as it was before is left alone. Of several alike it is the one at its `rank` in the list.
 */
export async function writeSlot(
  slots: Slots,
  before: Slot | undefined,
  next: Slot | undefined,
  isSwitch: boolean,
  device: Device,
  rank = 0,
): Promise<Outcome> {
  if (!(await device.renew())) return 'unanswered'
  const held = readSlots(slots, device.image.at)
  if (!held) return 'refused'
  const used = [...held.keys()]
  const alike = used.filter((slot) => String(held.get(slot)) === String(before))
  const unused = Array.from({ length: slots.count }, (_, slot) => slot).find((slot) => !held.has(slot))
  const slot = before ? (alike.find((slot) => slot === used[rank]) ?? alike[0]) : unused
  if (slot === undefined) return 'refused'
  const values = pairs(slots.words(slot), next ?? slots.free)
  // A switch takes nothing else along.
  if (isSwitch) return device.write(values.filter((_, word) => word in slots.on!.bits))
  // What stands in a register of all entries is left alone while it stays, and comes last for a new one: it switches it on.
  const written = values.filter((value, word) => !isShared(value) || next?.[word] !== before?.[word])
  if (!before) written.sort((one, other) => Number(isShared(one)) - Number(isShared(other)))
  const count = next ? slot + 1 : held.size - 1
  const isCounted = slots.counter !== undefined && !(next && before)
  return device.write([...written, ...(isCounted ? pairs([slots.counter!], [count]) : [])])
}

/** An entry is edited like a small device: its one Save hands it on. */
export function editSlot(
  { wrong }: Entries,
  slot: Slot,
  others: Slot[],
  take: (slot: Slot) => Promise<Outcome>,
): Device {
  const channel = {
    read: async () => new Map(slot.entries()),
    async write(values) {
      const next = [...slot]
      for (const { reg, val } of values) next[reg] = Number(val)
      const problem = wrong?.(wordsOf(next), others)
      return problem ? { refused: problem } : take(next)
    },
  } as Channel
  const device = openDevice(channel)
  void device.read()
  return device
}

/** The hours that a period covers. One that ends before it starts goes on through midnight. */
const parts = (start: number, end: number) =>
  start <= end
    ? [[start, end]]
    : [
        [start, 24 * 60],
        [0, end],
      ]

/**
 * A rule against entries that meet: at any time of day, where they have a mark (a weekday, a month) of each kind in common.
 * A common end is a meeting.
 */
export const apart =
  (reason: string, start: Place, end: Place, ...marks: Place[]): NonNullable<Entries['wrong']> =>
  (at, others) => {
    const periods = (words: Words) => parts(start.read(words)!, end.read(words)!)
    const meets = (other: Words) =>
      marks.every(({ read }) => read(at)! & read(other)!) &&
      periods(at).some(([from, to]) => periods(other).some(([since, until]) => from! <= until! && since! <= to!))
    return others.map(wordsOf).some(meets) ? reason : undefined
  }
