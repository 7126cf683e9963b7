/*
 * Checks how periods are packed into registers, which steps a load is offered, and which periods
 * are refused. The helpers put a register map behind the rows that `loadTiming` builds, and a
 * channel that only records what is written to it. The expected numbers thus show the register
 * layout of both kinds of schedule.
 */
import { expect, test } from 'vitest'
import { setWords } from '../../../base/words.ts'
import type { Channel } from '../../../device/channels.ts'
import { openDevice } from '../../../device/device.ts'
import type { ChoiceRow, SlotsRow, Slot, Slots } from '../../../device/rows.ts'
import { readSlots, wordsOf, writeSlots } from '../../../device/slots.ts'
import english from '../../catalogs/en.json'
import { boxTimes, loadTiming, type TimedLoad } from './timing.ts'

/**
 * Registers in a row from `first` on: words(100, 7, 8) holds 7 at 100 and 8 at 101.
 */
const words = (first: number, ...values: number[]) => new Map(values.map((value, index) => [first + index, value]))
const slotsOf = (load: Partial<TimedLoad> = {}, held = new Map<number, number>()) => {
  const about = { type: 1, communicationMode: 3, ratedPower: 2400, ...load }
  return (loadTiming(about, (reg) => held.get(reg))[0]!.rows[0] as SlotsRow).slots
}

/**
 * Writes the periods and returns the bare values in the order they went out; the register numbers
 * are dropped. Only `write` is given, so the cast holds as long as writing slots needs nothing
 * else of a channel.
 */
async function sent(slots: Slots, list: Slot[]) {
  const told: unknown[] = []
  const channel = { write: async (values) => (told.push(...values.map(({ val }) => val)), 'done') } as Channel
  expect(await writeSlots(slots, list, openDevice(channel))).toBe('done')
  return told
}

test('periods of a load and of a box as they stand in their registers', async () => {
  const load = slotsOf()
  const [unused, used] = [
    [0, 0, 255, 0],
    [7688, 3862, 34049, 1], // 08:30 to 22:15, on Mondays and Wednesdays, with the signal
  ]
  // Four slots of four registers. Both the pattern with 255 and four zeros count as unused, so
  // only the second slot is read as a period.
  const held = words(100, ...unused, ...used, ...[0, 0, 0, 0], ...unused)
  expect([...readSlots(load, (reg) => held.get(reg))!.values()]).toEqual([used])
  // Writing fills the slots left over with the unused pattern, so periods that were removed don't
  // stay in the box.
  expect(await sent(load, [used])).toEqual([...used, ...unused, ...unused, ...unused])
  const read = (slot: Slot) => load.rows.map(({ place }) => place.read(wordsOf(slot)))
  // A load's time has the hour in the low byte: 7688 is 30 * 256 + 8, so 08:30. In 34049, or
  // 0x8501, the top bit means repeated and the 5 below it is Monday (1) plus Wednesday (4).
  expect(read(used)).toEqual([8 * 60 + 30, 22 * 60 + 15, 1, 1, 5])

  // A box has its hour in the high byte instead: 5632 is 22 * 256 + 0. The months are bits from
  // January on, so 2176 is 128 for August plus 2048 for December.
  const night = [1, 2176, 1, 5632, 1566] // 22:00 to 06:30, on Mondays in August and December
  expect(boxTimes.slots.rows.map(({ place }) => place.read(wordsOf(night)))).toEqual([1320, 390, 2176, 1])
  // Six slots of five registers, and here an unused one is all zeros.
  expect(await sent(boxTimes.slots, [night])).toEqual([...night, ...Array(25).fill(0)])
})

test('what a load does in its time depends on how it hangs on the box', () => {
  setWords(english)
  const rates = { ...Object.fromEntries(Array.from({ length: 16 }, (_, step) => [52 + step, 255])), 51: 2 }
  const held = new Map(Object.entries({ ...rates, 55: 30, 53: 10, 58: 60 }).map(([reg, val]) => [Number(reg), val]))
  const options = (communicationMode: number) =>
    ((slotsOf({ communicationMode }, held).rows[2] as ChoiceRow).options as () => unknown)()
  // The rate of a combination of outputs stands at 52 plus its bits, so 53, 55 and 58 belong to
  // outputs 1, 3 and 6. They are numbered by rate, but the value is the outputs: step 2 is 3.
  // Those with 255 are left out.
  expect(options(4)).toEqual({ '=Step 0 (0 %)': 0, '=Step 1 (10 %)': 1, '=Step 2 (30 %)': 3, '=Step 3 (60 %)': 6 })
  // Here the value is the step's number, and register 51 holds the highest one.
  expect(options(5)).toEqual({ '=Step 0': 0, '=Step 1': 1, '=Step 2': 2 })

  const { place } = slotsOf({ type: 2, ratedPower: 2450 }).rows[2]!
  // 33 % of 2450 W is 808.5 W, which rounds to 809; written back, 809 W is 33.02 % and gives 33
  // again.
  expect(place.read(() => 33)).toBe(809) // whole watts, as they can be typed
  expect(place.write(809, () => 0)).toEqual([{ reg: 3, val: 33 }])
})

/**
 * Repeated (top bit), on Monday (lowest bit of the high byte), with 1 in the low byte.
 */
const monday = 0x8101
// Times such as 8 are whole hours, as the minutes in the high byte are 0. A night from Monday
// 22:00 ends on Tuesday, so it leaves Monday 05:00 free, but with 0xff01 Sunday's night reaches
// into it. Periods are compared only if both are repeated or both are not; days don't count for
// the latter.
test.each<[what: string, period: Slot, other: Slot, wrong?: string]>([
  ['no length', [8, 8, 1, 0], [], 'EVChange.improveParameters'],
  ['repeated on no day', [8, 9, 0x8001, 0], [], 'EVChange.chooseRepeatMethod'],
  ['in another one', [9, 10, monday, 0], [8, 12, monday, 0], 'EVChange.timeOverlapTip'],
  ['in the night after it', [22, 6, monday, 0], [5, 7, monday, 0]],
  ['in each night', [22, 6, 0xff01, 0], [5, 7, monday, 0], 'EVChange.timeOverlapTip'],
  ['on another day', [9, 10, 0x8201, 0], [8, 12, monday, 0]],
  ['once, beside one that is repeated', [9, 10, 0x101, 0], [8, 12, monday, 0]],
  ['both once', [9, 10, 1, 0], [8, 12, 0x101, 0], 'EVChange.timeOverlapTip'],
])('a period of a load: %s', (_, period, other, wrong) => {
  expect(slotsOf().wrong!(wordsOf(period), other.length ? [other] : [])).toBe(wrong)
})
