/*
 * Runs lists of entries through reading, checking and writing, against a device that is no more
 * than an array of registers. `open` builds the device over that array, reads it once, and hands
 * out both the array and a log of what is written. A logged write reaches the device's image but
 * not the array, so a test that changes the array itself plays somebody else at the same device.
 * Those tests move the clock on by ten seconds before the save that has to notice the change, then
 * return to real time.
 */
import { expect, test, vi } from 'vitest'
import type { Channel } from './channels.ts'
import { openDevice } from './device.ts'
import { bits, hourHigh, placeOf } from './places.ts'
import { list, marks, time, type Slots } from './rows.ts'
import { apart, editSlot, inTurn, readSlots, saveList, writeSlot, writeSlots } from './slots.ts'

/**
 * The third word of an entry has a bit for each day: Mon is 1, Tue is 2, and 3 is both.
 */
const days = marks('', bits(2, 0, 7), ['Mon', 'Tue'])
const rows = [time('', hourHigh(0)), time('', hourHigh(1)), days]
/**
 * The hour goes in the high byte, as `hourHigh` reads it: at(8, 30) is 2078. Later times are
 * therefore larger numbers.
 */
const at = (hour: number, minute = 0) => 256 * hour + minute

/** Three entries of three words from register 10 on, the second of them free. */
async function open(more: Partial<Slots> = {}, words: Record<number, number> = {}) {
  // The index is the register number, so `held.entries()` already yields the pairs that a read
  // answers with.
  const held = Array.from({ length: 40 }, () => 0)
  Object.assign(held, { 10: at(8), 11: at(9), 12: 1, 16: at(20), 17: at(21), 18: 2 }, words)
  const written: unknown[] = []
  // Answers 'done' but leaves `held` alone. A test that needs the device to hold what was written
  // has to put it there itself.
  const write = vi.fn<Channel['write']>(async (values) => {
    written.push(values.map(({ reg, val }) => [reg, val]))
    return 'done'
  })
  // The map is built anew for each read, so what a test changes in `held` later is seen by the
  // next one.
  const device = openDevice({ read: async () => new Map(held.entries()), write } as unknown as Channel)
  await device.read()
  // Slot n begins at register 10 + 3n: the slots are 10 to 12, 13 to 15 and 16 to 18.
  const slots: Slots = { count: 3, words: inTurn(10, 3), rows, fresh: [at(6), at(7), 3], ...more }
  return { device, slots, written, held }
}

test('a list that is written whole has no gaps, and its free entries are zeros', async () => {
  const { device, slots, written } = await open()
  const list = [...readSlots(slots, device.image.at)!.values()]
  expect(list).toEqual([
    [at(8), at(9), 1],
    [at(20), at(21), 2],
  ])
  // Without its first entry the list has one left, which moves from slot 2 to slot 0. The other
  // six registers are written as zeros, so nothing of the old entry stays behind.
  expect(await writeSlots(slots, list.slice(1), device)).toBe('done')
  const values = [at(20), at(21), 2, 0, 0, 0, 0, 0, 0]
  expect(written).toEqual([values.map((value, index) => [10 + index, value])])
})

test('a device can want more than zeros where an entry is free, and takes both for free', async () => {
  // Register 15 is the last word of slot 1, which now holds [0, 0, 255]. It isn't all zeros, yet
  // it must not be read as an entry.
  const { device, slots, written } = await open({ free: [0, 0, 255] }, { 15: 255 })
  const held = readSlots(slots, device.image.at)!
  expect([...held.keys()]).toEqual([0, 2])
  await writeSlot({ ...slots, each: true }, held.get(0), undefined, false, device)
  await writeSlots(slots, [], device)
  const whole = [0, 0, 255, 0, 0, 255, 0, 0, 255].map((value, index) => [10 + index, value])
  expect(written).toEqual([whole.slice(0, 3), whole])
  expect([...readSlots(slots, device.image.at)!]).toEqual([])
})

test('an entry that is written alone keeps its place, and a counter follows', async () => {
  // Bit 8 of the days' word is the switch, so 257 is an entry on Mondays that is switched on.
  const { device, slots, written } = await open({ each: true, counter: 30, on: bits(2, 8) })
  const [first, last] = [...readSlots(slots, device.image.at)!.values()]
  // Slot 1 is the first free one. The counter gets 2, the entry's number counted from 1.
  await writeSlot(slots, undefined, [at(6), at(7), 3], false, device)
  await writeSlot(slots, last, [at(20), at(22), 2], false, device)
  // With `true` only the word that has the switch is written, not the times.
  await writeSlot(slots, first, [at(8), at(9), 257], true, device)
  expect(await writeSlot(slots, first, undefined, false, device)).toBe('refused') // it is switched on by now
  // An entry is found by all its words, so it must be named as it is now, with 257. Three entries
  // less one leave 2 for the counter.
  await writeSlot(slots, [at(8), at(9), 257], undefined, false, device)
  expect(written).toEqual([
    [
      [13, at(6)],
      [14, at(7)],
      [15, 3],
      [30, 2],
    ],
    [
      [16, at(20)],
      [17, at(22)],
      [18, 2],
    ],
    [[12, 257]],
    [
      [10, 0],
      [11, 0],
      [12, 0],
      [30, 2],
    ],
  ])
})

test('a place that somebody else has taken meanwhile is not free', async () => {
  const { device, slots, written, held } = await open({ each: true })
  const [first] = [...readSlots(slots, device.image.at)!.values()]
  // Slot 0 now begins at 9 and slot 1 is taken. A new entry finds no place, and the entry that was
  // to be deleted no longer exists as it was read.
  Object.assign(held, { 10: at(9), 13: at(12), 14: at(13), 15: 1 })
  // Without fake timers this changes only the date, so promises and timeouts still run as usual.
  vi.setSystemTime(Date.now() + 10_000)
  expect(await writeSlot(slots, undefined, [at(6), at(7), 3], false, device)).toBe('refused')
  expect(await writeSlot(slots, first, undefined, false, device)).toBe('refused')
  vi.useRealTimers()
  expect(written).toEqual([])
})

test('an entry that overlaps one from another phone is refused', async () => {
  // No place for the days is given, so the times alone decide, even between entries on different
  // days.
  const wrong = apart('overlap', placeOf(0), placeOf(1))
  const { device, slots, written, held } = await open({ each: true, wrong })
  const last = [...readSlots(slots, device.image.at)!.values()][1]
  Object.assign(held, { 13: at(12), 14: at(13), 15: 1 })
  vi.setSystemTime(Date.now() + 10_000)
  // The other entry ends at 13:00, and beginning in that same minute is already an overlap. From
  // 14:00 on it is accepted.
  expect(await writeSlot(slots, last, [at(13), at(21), 2], false, device)).toEqual({ refused: 'overlap' })
  vi.useRealTimers()
  expect(await writeSlot(slots, last, [at(14), at(21), 2], false, device)).toBe('done')
  expect(written).toHaveLength(1)
})

test('a whole list is saved over the one that it was made from, and over no other', async () => {
  const { device, slots, written, held } = await open()
  const row = list(slots)
  const [from, to] = [[...readSlots(slots, device.image.at)!.values()], [[at(8), at(9), 2]]]
  device.lists.set(row, { from, to })
  expect(await saveList(row, device)).toBe('done')
  expect([written.length, device.lists.has(row)]).toEqual([1, false])

  device.lists.set(row, { from: to, to: [] })
  // Slot 0 is as the first save left it, but slot 1 has an entry that `from` doesn't know. Writing
  // the empty list would delete it unseen, so the save is refused and the unsaved list is dropped.
  Object.assign(held, { 10: at(8), 11: at(9), 12: 2, 13: at(12), 14: at(13), 15: 1 })
  vi.setSystemTime(Date.now() + 10_000)
  expect(await saveList(row, device)).toBe('refused')
  vi.useRealTimers()
  expect([written.length, device.lists.has(row)]).toEqual([1, false])
})

test('what is changed in a list while it is being saved, and saved too, follows', async () => {
  const { device, slots, written } = await open()
  const row = list(slots)
  const [from, to] = [[...readSlots(slots, device.image.at)!.values()], [[at(8), at(9), 2]]]
  device.lists.set(row, { from, to })
  const first = saveList(row, device)
  device.lists.set(row, { from, to: [...to, [at(10), at(11), 1]] })
  // The second call returns undefined at once, because the save under way takes over the newer
  // list and writes it after its own.
  expect(await Promise.all([first, saveList(row, device)])).toEqual(['done', undefined])
  expect([written.length, device.lists.has(row), readSlots(slots, device.image.at)!.size]).toEqual([2, false, 2])
})

test('what is changed in a list while a page that was pulled down waits for a save stays, and can be saved', async () => {
  const { device, slots, written } = await open()
  const row = list(slots)
  const from = [...readSlots(slots, device.image.at)!.values()]
  const change = (day: number) => {
    device.lists.set(row, { from, to: [[at(8), at(9), day]] })
    return saveList(row, device)
  }
  // Neither this write nor the read is awaited, so both are still under way when the list is
  // saved.
  void device.write([[placeOf(30), 1]])
  const reading = device.read()
  expect(await Promise.all([change(1), change(2)])).toEqual(['done', undefined])
  expect(written.at(-1)).toContainEqual([12, 2])
  const unsaved = { from, to: [] }
  device.lists.set(row, unsaved)
  await reading
  // `toBe` asks for the same object: the read that ends here must not replace or drop what was
  // changed meanwhile.
  expect(device.lists.get(row)).toBe(unsaved)
})

test('a list that the device has told only in part is neither written over nor dropped', async () => {
  const { device, slots, written, held } = await open({}, { 10: 0, 11: 0, 12: 0, 16: 0, 17: 0, 18: 0 })
  const row = list(slots)
  device.lists.set(row, { from: [], to: [[at(8), at(9), 2]] })
  // The answer now ends at register 11, in the middle of slot 0. Unlike a list that somebody else
  // changed, this one is kept for another try.
  held.length = 12
  vi.setSystemTime(Date.now() + 10_000)
  expect(await saveList(row, device)).toBe('refused')
  vi.useRealTimers()
  expect([written.length, device.lists.has(row)]).toEqual([0, true])
})

test('an entry whose write had no answer is not written twice', async () => {
  const { device, slots, written, held } = await open({ each: true })
  const { read } = device.channel
  device.channel.read = async () => undefined
  // The device takes the values, only its answer is lost.
  device.channel.write = async (values) => {
    for (const { reg, val } of values) held[reg] = Number(val)
    return 'unanswered'
  }
  const add = (isAgain: boolean) => writeSlot(slots, undefined, [at(6), at(7), 3], false, device, { isAgain })
  expect([await add(false), await add(true)]).toEqual(['unanswered', 'unanswered'])
  device.channel.read = read
  // The entry has filled the last free slot, so adding it again would be refused. It is 'done'
  // because the read finds it there.
  expect(await add(true)).toBe('done')
  expect([written, readSlots(slots, device.image.at)!.size]).toEqual([[], 3])
})

test('where nothing speaks against it, a list can have an entry twice', async () => {
  const { device, slots, written } = await open({ each: true })
  const [first] = readSlots(slots, device.image.at)!.values()
  expect(await writeSlot(slots, undefined, first, false, device)).toBe('done')
  expect(written).toEqual([[13, 14, 15].map((register, word) => [register, first![word]])])
})

test('entries can lie in columns, with a bit of a common word each', async () => {
  // Slot 2 has bit 2 of register 20, and registers 23 and 26. Adding to slot 0 must keep that bit:
  // 0b100 becomes 0b101.
  const words = (slot: number) => [bits(20, slot), 21 + slot, 24 + slot]
  const { device, slots, written } = await open({ each: true, words, on: bits(0, 0) }, { 20: 0b100, 23: 5, 26: 6 })
  expect(readSlots(slots, device.image.at)).toEqual(new Map([[2, [1, 5, 6]]]))
  await writeSlot(slots, undefined, [1, 7, 8], false, device)
  await writeSlot(slots, [1, 7, 8], [1, 7, 9], false, device)
  expect(written).toEqual([
    [
      [21, 7],
      [24, 8],
      [20, 0b101],
    ],
    [
      [21, 7],
      [24, 9],
    ],
  ])
})

// Ends count as taken, so 9:00 overlaps and 9:01 doesn't. From 22 to 8 on a Monday runs into
// Tuesday and is free; 0x41 adds Sunday, whose night reaches Monday at 8:00.
test.each([
  [at(8, 30), at(10), 1, 'overlap'],
  [at(9), at(10), 1, 'overlap'],
  [at(9, 1), at(10), 1, undefined],
  [at(8, 30), at(10), 2, undefined],
  [at(22), at(8), 1, undefined],
  [at(22), at(8), 0x41, 'overlap'],
  [at(22), at(7), 0x41, undefined],
])('beside 8 to 9 on a Monday, %i to %i on days %i: %s', async (start, end, day, problem) => {
  const wrong = apart('overlap', hourHigh(0), hourHigh(1), days.place)
  const taken = vi.fn(async () => 'done' as const)
  // The entry starts with no days. They come only with the save, so the check has to see the words
  // with the new value in them.
  const entry = editSlot({ count: 3, rows, fresh: [], wrong }, [start, end, 0], [[at(8), at(9), 1]], taken)
  await entry.read()
  expect(await entry.save(days, [[days, day]])).toEqual(problem ? { refused: problem } : 'done')
  expect(taken).toHaveBeenCalledTimes(problem ? 0 : 1)
})

test('an entry is read only when all of its list is', async () => {
  const { slots } = await open()
  // Only the last word of slot 1 is unknown. The result is undefined, not an empty map, which
  // would pass for a list without entries.
  expect(readSlots(slots, (reg) => (reg === 15 ? undefined : 0))).toBeUndefined()
})
