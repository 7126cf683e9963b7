import type { Channel, Outcome } from './channels.ts'
import { openDevice, type Device } from './device.ts'
import { placeOf, type At, type Place, type Words } from './places.ts'
import type { Entries, Slot, Slots, SlotsRow } from './rows.ts'

/** A time that isn't chosen yet. It is no valid time of day. */
export const unset = 0xffff

/** Entries in consecutive registers, `size` of them each. */
export const inTurn =
  (first: number, size: number): Slots['words'] =>
  (slot) =>
    Array.from({ length: size }, (_, word) => first + slot * size + word)

/** The words of an entry, for conditions and places. */
export const wordsOf =
  (slot: Slot): Words =>
  (word) =>
    slot[word]
const isUsed = ({ fixed, used, free = [] }: Slots, slot: Slot) =>
  fixed ||
  (used ? !!used(wordsOf(slot)) : slot.some(Boolean) && slot.some((word, index) => word !== (free[index] ?? 0)))

/** The device's entries by their slots; undefined while any of them is unread. */
export function readSlots(slots: Slots, at: Words): Map<number, Slot> | undefined {
  const all = Array.from({ length: slots.count }, (_, slot) => slots.words(slot).map((word) => placeOf(word).read(at)))
  if (all.flat().includes(undefined)) return undefined
  return new Map([...(all as Slot[]).entries()].filter(([, slot]) => isUsed(slots, slot)))
}

/** The same as a list, without their slots. */
export function listIn({ slots }: SlotsRow, { image }: Device): Slot[] | undefined {
  const found = readSlots(slots, image.at)
  return found && [...found.values()]
}

/** Whether the list has unsaved changes. */
export function isChanged(row: SlotsRow, device: Device) {
  const draft = device.lists.get(row)
  return !!draft && String(draft.to) !== String(listIn(row, device) ?? [])
}

const pairs = (places: At[], slot: Slot = []) =>
  places.map((place, word): [Place, number] => [placeOf(place), slot[word] ?? 0])

const isShared = ([{ bits }]: [Place, number]) => Object.values(bits).some((part) => part !== 0xffff)

/** The whole list in one write, without gaps. */
export const writeSlots = ({ count, words, free }: Slots, list: Slot[], device: Device) =>
  device.write(Array.from({ length: count }, (_, slot) => pairs(words(slot), list[slot] ?? free)).flat())

/**
 * Saves the changes of a list that is written whole. If another phone has changed the list meanwhile, they are dropped:
 * the user sees what the device holds now, and nothing is overwritten.
 */
export const saveList = (row: SlotsRow, device: Device) =>
  device.submit(row, () => writeChanges(row, device), [[row, String(device.lists.get(row)?.to)]])

async function writeChanges(row: SlotsRow, device: Device): Promise<Outcome> {
  const { lists } = device
  const draft = lists.get(row)
  if (!(await device.renew())) return 'unanswered'
  const held = listIn(row, device)
  if (!held) return 'refused'
  const isOther = !!draft && String(held) !== String(draft.from)
  // An earlier try without an answer may have got through.
  const isThere = isOther && String(held) === String(draft.to)
  if (isOther && !isThere) return (lists.delete(row), 'refused')
  const outcome = isThere ? 'done' : await writeSlots(row.slots, draft?.to ?? held, device)
  if (outcome !== 'done' || !draft) return outcome
  // What was changed during the write is kept.
  const newer = lists.get(row)
  if (newer && newer !== draft) lists.set(row, { from: draft.to, to: newer.to })
  else lists.delete(row)
  return outcome
}

/**
 * Adds, changes or deletes one entry: no `before` adds `next`, no `next` deletes `before`. Refused if the device no
 * longer has the entry as it was. Where several entries are equal, `rank` says which one in the list is meant. `isAgain`
 * says that the same was tried before, and had no answer.
 */
export async function writeSlot(
  slots: Slots,
  before: Slot | undefined,
  next: Slot | undefined,
  isSwitch: boolean,
  device: Device,
  { rank = 0, isAgain = false } = {},
): Promise<Outcome> {
  if (!(await device.renew())) return 'unanswered'
  const held = readSlots(slots, device.image.at)
  if (!held) return 'refused'
  const used = [...held.keys()]
  const likeThis = (entry?: Slot) => used.filter((slot) => String(held.get(slot)) === String(entry))
  const alike = likeThis(before)
  // The earlier try has got through, or another phone has changed the entry in the same way.
  if ((isAgain || before) && !alike.length && likeThis(next).length) return 'done'
  const unused = Array.from({ length: slots.count }, (_, slot) => slot).find((slot) => !held.has(slot))
  const slot = before ? (alike.find((slot) => slot === used[rank]) ?? alike[0]) : unused
  if (slot === undefined) return 'refused'
  const values = pairs(slots.words(slot), next ?? slots.free)
  // Switching one on or off writes only the register of the switch.
  if (isSwitch) return device.write(values.filter((_, word) => word in slots.on!.bits))
  // The form knew the others as they were when it opened.
  const others = used.filter((other) => other !== slot).map((other) => held.get(other)!)
  const problem = next && slots.wrong?.(wordsOf(next), others)
  if (problem) return { refused: problem }
  // A register that all entries share is written only if it changes, and last for a new entry: it switches that on.
  const written = values.filter((value, word) => !isShared(value) || next?.[word] !== before?.[word])
  if (!before) written.sort((one, other) => Number(isShared(one)) - Number(isShared(other)))
  const count = next ? slot + 1 : held.size - 1
  const isCounted = slots.counter !== undefined && !(next && before)
  return device.write([...written, ...(isCounted ? pairs([slots.counter!], [count]) : [])])
}

/** A form for one entry: a small device whose Save passes the entry on. */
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

/** The days after the marked ones, from Monday in bit 0 to Sunday in bit 6. Bit 7 is no weekday, and stays. */
const dayAfter = (days: number) => (days & 0x80) | ((days << 1) & 0x7f) | ((days >> 6) & 1)

/** A period as spans within a day, with their days. One that ends before it starts runs on into the next day. */
const parts = (start: number, end: number, days: number): [from: number, until: number, days: number][] =>
  start <= end
    ? [[start, end, days]]
    : [
        [start, 24 * 60, days],
        [0, end, dayAfter(days)],
      ]

/**
 * A rule against entries that overlap: in their times, and in each kind of mark (weekdays first, then months). Touching
 * ends count as an overlap.
 */
export const apart =
  (reason: string, start: Place, end: Place, ...marks: Place[]): NonNullable<Entries['wrong']> =>
  (at, others) => {
    const periods = (words: Words) => parts(start.read(words)!, end.read(words)!, marks[0]?.read(words) ?? 0x80)
    const meets = (other: Words) =>
      marks.every(({ read }) => read(at)! & read(other)!) &&
      periods(at).some(([from, to, on]) =>
        periods(other).some(([since, until, days]) => on & days && from <= until && since <= to),
      )
    return others.map(wordsOf).some(meets) ? reason : undefined
  }
