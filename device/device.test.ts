/*
 * Runs the reads, saves and commands of a device page against a device that lives in memory.
 * `fake` keeps the registers in a plain object, which a test can change behind the page's back,
 * and records what is written, so that tests can compare the requests with what `device.image`
 * shows afterwards. A save needs a reading first, or it is refused. Many promises are started
 * without being awaited, so that saves, looks and commands meet while another one is under way;
 * the order of these lines is part of the test.
 */
import { expect, test, vi } from 'vitest'
import { setWords } from '../base/words.ts'
import type { Channel, Outcome } from './channels.ts'
import { openDevice } from './device.ts'
import { high, low, moment, phoneClock } from './places.ts'
import { choice, chosen, clock, command, is, number, text, thenRead, together, unsaved } from './rows.ts'

/** A device that answers as told, and shows what it was asked. */
function fake(words: Record<number, number>, outcome: () => Outcome = () => 'done', silent = () => false) {
  // The channel has no `turns`, so pages that are to share a queue must be given one. `silent` is
  // called once for each read, which lets tests count the reads or look at the page at that
  // moment.
  const written: unknown[] = []
  const channel: Channel = {
    read: async () => (silent() ? undefined : new Map(Object.entries(words).map(([reg, word]) => [Number(reg), word]))),
    async write(values) {
      written.push(values.map(({ reg, val }) => [reg, val]))
      // Asked after the request was noted and before anything is stored: a write that ends in
      // anything but 'done' is still in `written`, but leaves `words` alone. A test in which the
      // device took a value and the answer was lost must change `words` itself.
      const end = outcome()
      if (end === 'done') for (const { reg, val } of values) words[reg] = Number(val)
      return end
    },
    setClock: async () => 'done',
    option: async () => 'done',
  }
  return { device: openDevice(channel), written, words }
}

/**
 * Both rows live in register 76, one in the high byte and one in the low byte, so neither can be
 * written without the other: 80 and 161 together are 80 * 256 + 161 = 20,641.
 */
const limit = number('', high(76), '0 ~ 100 %')
const limited = number('', low(76), '0 ~ 255')

test('two quick saves of one register do not undo each other', async () => {
  const { device, written } = fake({ 76: 0 })
  await device.read()
  await Promise.all([device.save(limit, [[limit, 80]]), device.save(limited, [[limited, 161]])])
  // The first request has 80 * 256 with the low byte still 0. The second must already contain that
  // 80; packed with the first reading it would be just 161 and set the limit back to 0.
  expect(written).toEqual([[[76, 20_480]], [[76, 20_641]]])
  expect(device.image.at(76)).toBe(20_641)
})

test('what shares a register is written back as the device holds it now', async () => {
  let outcome: Outcome = 'done'
  const { device, written, words } = fake({ 76: 5 }, () => outcome)
  await device.read()
  // Two minutes make the reading too old to pack with. The save has to read again and find 60 in
  // the high byte, where the page still knows 0.
  vi.setSystemTime(Date.now() + 120_000)
  words[76] = 60 * 256 + 5 // by somebody else
  expect(await device.save(limited, [[limited, 7]])).toBe('done')
  expect(written).toEqual([[[76, 60 * 256 + 7]]])
  vi.useRealTimers()

  // After 'busy' the values known so far don't count any more, however recent they are. The next
  // save must send 70 * 256 + 8 and not 60 * 256 + 8, which would undo what the grid standard has
  // set.
  outcome = 'busy'
  await device.save(limited, [[limited, 8]])
  words[76] = 70 * 256 + 7 // by the grid standard that it was taking over
  outcome = 'done'
  await device.save(limited, [[limited, 8]])
  expect(written.at(-1)).toEqual([[76, 70 * 256 + 8]])
})

test('a choice goes out with what it needs, and its end with what that was', async () => {
  const [mode, start, energy] = [
    choice('', 66, {}),
    number('', 67, '0 ~ 9', is(66, 1)),
    number('', 69, '0 ~ 9', is(66, 2)),
  ]
  const boost = chosen(together('', [mode, start, energy]))
  const { device, written } = fake({ 66: 1, 67: 5, 69: 7 })
  await device.read()
  // Register 67 stays out of the request, as its row shows for mode 1 and the new mode is 2.
  await device.save(boost, [
    [mode, 2],
    [energy, 8],
  ])
  // No row shows for mode 0. Register 69 goes out all the same, with the 8 that the device holds,
  // because it belongs to mode 2, which is being ended.
  await device.save(boost, [[mode, 0]])
  expect(written).toEqual([
    [
      [66, 2],
      [69, 8],
    ],
    [
      [66, 0],
      [69, 8],
    ],
  ])
})

test('nothing unread is written, and a refused write changes nothing', async () => {
  const { device, written } = fake({ 76: 5 }, () => 'refused')
  // The fake refuses, too, so the outcome alone proves nothing here. That `written` is empty shows
  // that the page refused by itself, before any request.
  expect(await device.save(limit, [[limit, 80]])).toBe('refused')
  expect(written).toEqual([])
  await device.read()
  expect(await device.save(limit, [[limit, 80]])).toBe('refused')
  expect(device.image.at(76)).toBe(5)
})

test('after a write without an answer the device is asked what it holds', async () => {
  let silent = false
  const shown: unknown[] = []
  // The third function notes what the page shows at the moment of each read: nothing at the first
  // one, and still the old 5 when the device is asked after the lost answer.
  const { device, written, words } = fake(
    { 76: 5 },
    () => 'unanswered',
    () => {
      shown.push(device.image.at(76))
      return silent
    },
  )
  await device.read()
  // The device still holds 5, so its high byte is 0 and not 80: the write didn't get through, and
  // the outcome is 'refused' instead of 'unanswered'.
  expect(await device.save(limit, [[limit, 80]])).toBe('refused')
  // Until it answers, rows that depend on the value keep their place, and forms in them what was typed.
  expect(shown).toEqual([undefined, 5])
  // Only the high byte is compared with what was sent. The low byte went out as 5 and is now 6,
  // which must not turn a successful save into a refusal.
  words[76] = 80 * 256 + 6 // its neighbour has changed by itself
  expect(await device.save(limit, [[limit, 80]])).toBe('done')
  // Now the question after the write stays unanswered as well. What the register holds is unknown,
  // so the page shows no value for it rather than the old or the new one.
  silent = true
  expect(await device.save(limit, [[limit, 90]])).toBe('unanswered')
  expect(device.image.at(76)).toBeUndefined()

  // Its neighbour is packed with what the device made of that.
  silent = false
  words[76] = 90 * 256 + 5
  await device.save(limited, [[limited, 7]])
  expect(written.at(-1)).toEqual([[76, 90 * 256 + 7]])
})

test('a clock whose answer was lost counts as set, though it has gone on since', async () => {
  const { device, words } = fake({ 1: 24, 2: 3, 3: 5, 4: 7, 5: 59 }, () => 'unanswered')
  const row = clock('', moment(1, 2, 3, 4, 5), 'inRegisters')
  const set = Date.parse('2025-07-15T08:59Z') / 60_000
  await device.read()
  expect(await device.save(row, [[row, set]])).toBe('refused')
  // The registers now tell 09:00, a minute after the 08:59 that was sent, and that counts as set.
  // Before, they told a time in March 2024, hence the refusal.
  Object.assign(words, { 1: 25, 2: 7, 3: 15, 4: 9, 5: 0 })
  expect(await device.save(row, [[row, set]])).toBe('done')
})

test('of a group that was refused the page shows what the device took', async () => {
  const { device, words } = fake({ 5: 1, 6: 1 }, () => 'refused')
  const [first, second] = [number('', 5, '0 ~ 9'), number('', 6, '0 ~ 9')]
  await device.read()
  // The save is only started here, so that register 5 can change while it is under way, as if the
  // device had taken the first value and refused the second.
  const saved = device.save(together('', [first, second]), [
    [first, 7],
    [second, 8],
  ])
  words[5] = 7
  expect(await saved).toBe('refused')
  // The outcome is there before the page has read the device again, so the values have to be
  // waited for.
  await vi.waitFor(() => expect([device.image.at(5), device.image.at(6)]).toEqual([7, 1]))
})

test('a page that was left before its turn came asks nothing', async () => {
  const { device } = fake({ 5: 1 })
  const reading = device.read()
  // Called in the same turn as `read`, before the question has gone out.
  device.leave()
  expect([await reading, device.image.at(5)]).toEqual([false, undefined])
})

test('what does not show is written back as the device holds it now', async () => {
  const { device, written, words } = fake({ 5: 1, 6: 1 })
  // The second row never shows, yet its register is part of the group's request. It must go out
  // with the 4 of a new reading, not with the 1 that the page read two minutes before.
  const [first, hidden] = [number('', 5, '0 ~ 9'), number('', 6, '0 ~ 9', () => false)]
  await device.read()
  vi.setSystemTime(Date.now() + 120_000)
  words[6] = 4 // by somebody else
  await device.save(together('', [first, hidden]), [[first, 7]])
  vi.useRealTimers()
  expect(written).toEqual([
    [
      [5, 7],
      [6, 4],
    ],
  ])
})

test('after a command the device is asked what it holds before a part of a register is written', async () => {
  const { device, written, words } = fake({ 19: 0, 76: 0x0505 })
  // Both bytes hold 5 in this reading. No time passes before the save, so it is the command alone
  // that makes the reading outdated: otherwise 5 * 256 + 7 would be written instead of 7.
  await device.read()
  await device.command(command('', 19))
  words[76] = 0 // back to the factory's
  await device.save(limited, [[limited, 7]])
  expect(written.at(-1)).toEqual([[76, 7]])
})

test('what is saved while the grid standard changes leaves alone what the new one has set', async () => {
  vi.useFakeTimers()
  setWords({ NotSaved: 'left' })
  const standard = thenRead(800, choice('', 61, { Old: 1, New: 2 }))
  const factor = together('', [number('', 24, '0 ~ 9'), number('', 25, '0 ~ 9', is(24, 3))])
  // Both rows stand for register 81, with one decimal under the old standard and two under the new
  // one. A value typed for the first would mean something else after the change, so its save is
  // refused.
  const [coarse, fine] = [number('', 81, '0.0 ~ 9.0', is(61, 1)), number('', 81, '0.00 ~ 9.00', is(61, 2))]
  const limit = number('', 18, (at) => (at(61) === 1 ? '0 ~ 9 V' : '0 ~ 5 V'))
  const mode = choice('', 30, (at) => ({ Off: 0, ...(at(61) === 1 && { Curve: 3 }) }))
  const { device, written, words } = fake({ 61: 1, 24: 0, 25: 5, 81: 10, 18: 1, 30: 0 }, () => {
    // The device needs a moment to adapt.
    if (!written[1]) setTimeout(() => (words[25] = 7), 500)
    return 'done'
  })
  await device.read()
  const change = device.save(standard, [[standard, 2]])
  // Lets the change of the standard get under way before the other saves line up behind it.
  await Promise.resolve()
  device.drafts.set(mode, 3)
  const saves = [
    device.save(factor, [[factor.rows[0] as typeof limit, 1]]),
    device.save(coarse, [[coarse, 2]]),
    device.save(limit, [[limit, 8]]),
    device.save(mode, [[mode, 3]]),
    device.save(limit, [[limit, 4]]),
  ]
  // Long enough for the 500 ms after which the device adapts register 25 and the 800 ms that the
  // row waits before it is read again.
  await vi.advanceTimersByTimeAsync(2000)
  vi.useRealTimers()
  const refused = { refused: '=left' }
  // Judged by the new standard, the limit ends at 5, so 8 is refused and 4 is written, and mode 3
  // is no longer offered. The factor is saved with the 7 that the device has put into register 25,
  // not with the 5 read before.
  expect(await Promise.all([change, ...saves])).toEqual(['done', 'done', refused, refused, refused, 'done'])
  expect(written).toEqual([
    [[61, 2]],
    [
      [24, 1],
      [25, 7],
    ],
    [[18, 4]],
  ])
  expect([device.shows(fine), device.drafts.size]).toEqual([true, 0])
})

test('a command leaves nothing behind', async () => {
  const { device, written } = fake({ 20: 0 })
  await device.read()
  expect(await device.command(command('', 20, 8))).toBe('done')
  expect(written).toEqual([[[20, 8]]])
  // The fake has stored the 8, but the page doesn't take over the value of a command as it does
  // with a saved one.
  expect(device.image.at(20)).toBe(0)
})

test('a command that cuts the device off is done without an answer', async () => {
  const { device } = fake({}, () => 'unanswered')
  const reset = command('', 138)
  // `map` passes the function on without its object, so `command` has to work without `this`.
  expect(await Promise.all([reset, { ...reset, mute: true as const }].map(device.command))).toEqual([
    'unanswered',
    'done',
  ])
})

test("a clock that tells no time shows what it was set to, and the phone's time once the device is read again", async () => {
  const { device } = fake({ 76: 0 })
  await device.read()
  const [row, july] = [clock('', phoneClock), Date.UTC(2025, 6, 15, 8, 30) / 60_000]
  await device.save(row, [[row, july]])
  expect(phoneClock.read(device.image.seen)).toBe(july)
  await device.look()
  // The phone's time lies after July 2025, so a greater number shows that the look has dropped the
  // time that was set.
  expect(phoneClock.read(device.image.seen)).toBeGreaterThan(july)
})

test('conditions see a choice that cannot be saved, registers do not', async () => {
  const { device, words } = fake({ 28: 0 }, () => 'unanswered')
  const mode = choice('', 28, { Free: 0, Backup: 2, '=Plan': unsaved(6) })
  const plan = { when: (at: (reg: number) => unknown) => at(28) === 6 }
  await device.read()
  device.image.choose(mode.place, 6)
  // Conditions get 6, the choice laid over the register, while `image.at` keeps to the 0 that the
  // device holds. `choose` without a value takes the choice away again.
  expect([device.shows(plan), device.image.at(28)]).toEqual([true, 0])
  device.image.choose(mode.place)
  expect(device.shows(plan)).toBe(false)

  // One that can be saved took its place, and has got through without an answer.
  device.image.choose(mode.place, 2)
  device.drafts.set(mode, 2)
  words[28] = 2
  expect(await device.save(mode, [[mode, 2]])).toBe('done')
  // If the choice still lay over the register after its save, conditions would go on seeing 2
  // here.
  words[28] = 0 // by somebody else
  await device.look()
  expect(device.image.seen(28)).toBe(0)
})

test('a choice can have to pass a check before it is written', async () => {
  const { device, written } = fake({ 28: 0 })
  const check = async (code: number): Promise<Outcome> => (code === 5 ? { refused: 'planned' } : 'done')
  const mode = { ...choice('', 28, { Self: 0, Plan: 5, Backup: 2 }), check }
  await device.read()
  expect(await device.save(mode, [[mode, 5]])).toEqual({ refused: 'planned' })
  expect(await device.save(mode, [[mode, 2]])).toBe('done')
  expect(written).toEqual([[[28, 2]]])
})

test('of what is tapped while a change is under way only the last follows, and nothing stays of what failed', async () => {
  // One end for each write. The fourth write finds none and throws, which stands for a channel
  // that fails instead of giving an outcome.
  const ends: (() => Outcome)[] = [() => 'done', () => 'done', () => 'refused']
  const { device, written } = fake({ 76: 5 }, () => {
    const end = ends.shift()
    if (!end) throw new Error('The cloud refused')
    return end()
  })
  await device.read()
  const taps = [6, 7, 8].map((value) => device.apply(limited, value))
  expect(device.drafts.get(limited)).toBe(8)
  // 7 is replaced by 8 before its turn comes and is never sent. Only the first tap gets an
  // outcome; the others end with undefined, so a page has one result to tell.
  expect(await Promise.all(taps)).toEqual(['done', undefined, undefined])
  expect(written).toEqual([[[76, 6]], [[76, 8]]])
  expect(await device.apply(limited, 9)).toBe('refused')
  // The error reaches the caller, but the draft has to go in this case, too. Otherwise the page
  // would show a 9 that the device never took.
  await expect(device.apply(limited, 9)).rejects.toThrow('refused')
  expect([device.drafts.size, device.image.at(76)]).toEqual([0, 8])
})

test('what Save was tapped for while the row was being saved follows, but nothing that is typed after that', async () => {
  const { device, written } = fake({ 76: 5 })
  await device.read()
  const save = (value: number) =>
    device.submit(limited, () => device.save(limited, [[limited, value]]), [[limited, value]])
  // Of the two taps that come during the first save, only the last one, 7, leads to a request. The
  // '1' is typed after them, so it is neither sent nor cleared.
  const taps = [6, 6, 7].map(save)
  device.drafts.set(limited, '1')
  expect(await Promise.all(taps)).toEqual(['done', undefined, undefined])
  expect(written).toEqual([[[76, 6]], [[76, 7]]])
  expect(device.drafts.get(limited)).toBe('1')
})

test('a page that is opened during a save reads the device after the last step of that', async () => {
  // Both pages get the same `turns` object and therefore wait for each other.
  const channel = { ...fake({ 76: 5 }).device.channel, turns: { last: Promise.resolve(), writes: 0 } }
  const [left, opened] = [openDevice(channel), openDevice(channel)]
  await left.read()
  // The 7 goes out only after the 6 is done. A read that lined up right behind the first write
  // would show 6.
  for (const value of [6, 7]) void left.apply(limited, value)
  await opened.read()
  expect(opened.image.at(76)).toBe(7)
})

test('who comes back to a page while the next one is still being saved writes nothing old over that', async () => {
  const { device, words } = fake({ 76: 0 })
  const channel = { ...device.channel, turns: { last: Promise.resolve(), writes: 0 } }
  const [back, left] = [openDevice(channel), openDevice(channel)]
  await Promise.all([back.read(), left.read()])
  // The order matters: when `back` saves, its own reading has 0 in the high byte. Packed with
  // that, its 7 would wipe out the 80 of the other page.
  void left.apply(limit, 80)
  void back.look()
  await back.apply(limited, 7)
  expect(words[76]).toBe(80 * 256 + 7)

  // A second tap on the page that was left goes out after all that.
  const taps = left.apply(limit, 90)
  void left.apply(limit, 95)
  await Promise.all([back.apply(limited, 8), taps])
  expect(words[76]).toBe(95 * 256 + 8)
})

test('what needs the device to be read again is saved although its page is left right after another save', async () => {
  const { device } = fake({ 76: 0 })
  await device.read()
  const { read } = device.channel
  let leave = () => {}
  const left = new Promise<undefined>((resolve) => (leave = () => resolve(undefined)))
  // A read that isn't needed hangs until the page is left and then brings nothing; a needed one
  // answers at once. So `renew` can give true only if its read was marked as needed.
  Object.assign(device.channel, { readsBack: true, read: (isNeeded?: boolean) => (isNeeded ? read() : left) })
  const saved = device.apply(limited, 7)
  const isKnown = device.renew()
  await saved
  device.leave()
  leave()
  expect(await isKnown).toBe(true)
})

test('however often a phone wakes up beside a silent device, one more question to it is waiting', async () => {
  let asked = 0
  // The first read is answered, the later ones are not. The three looks share one question, hence
  // 2, and a look after they have ended asks anew, hence 3.
  const { device } = fake({ 76: 5 }, undefined, () => ++asked > 1)
  await device.read()
  const [before] = await Promise.all([device.look(), device.look(), device.look()])
  expect([asked, before]).toEqual([2, false])
  await device.look()
  expect(asked).toBe(3)
})

test('what is being read just now is not read a second time for a save', async () => {
  const { device } = fake({ 76: 5 })
  await device.read()
  vi.setSystemTime(Date.now() + 10_000)
  const { read } = device.channel
  const slowly = vi.fn<Channel['read']>(() => new Promise((resolve) => setTimeout(() => resolve(read()))))
  device.channel.read = slowly
  void device.look()
  // `renew` has to come while the look is already being answered. One call in all shows that it
  // used that answer instead of asking again.
  await vi.waitFor(() => expect(slowly).toHaveBeenCalled())
  expect(await device.renew()).toBe(true)
  vi.useRealTimers()
  expect(slowly).toHaveBeenCalledTimes(1)
})

test('a look tells what was saved before it, although another one is still waiting', async () => {
  const { device, written } = fake({ 76: 0, 77: 0 })
  await device.read()
  const { write } = device.channel
  device.channel.write = (...given) => new Promise((resolve) => setTimeout(() => resolve(write(...given))))
  const [first, second] = [number('', 76, '0 ~ 9'), number('', 77, '0 ~ 9')]
  void device.save(first, [[first, 1]])
  void device.look()
  void device.save(second, [[second, 2]])
  // The first look still waits between the two saves. If this one simply joined it, it would end
  // before register 77 was written.
  await device.look()
  expect(written).toEqual([[[76, 1]], [[77, 2]]])
})

test('what is typed while a read waits for its turn stays, what was typed before it goes with the answer', async () => {
  let silent = false
  const { device } = fake({ 76: 5 }, undefined, () => silent)
  const reading = device.read()
  // Typed after `read` was called but before the device was asked, so the first answer leaves it
  // alone. The silent read brings no answer and leaves it, too; the third read clears it.
  device.drafts.set(limited, '7')
  expect(device.state.value).toBe('reading')
  await reading
  silent = true
  await device.read()
  expect(device.drafts.get(limited)).toBe('7')
  silent = false
  await device.read()
  expect(device.drafts.size).toBe(0)
})

test('a look reads again and leaves alone what was typed', async () => {
  const { device, words } = fake({ 76: 5 })
  await device.read()
  device.drafts.set(limit, '80')
  words[76] = 6
  await device.look()
  // Unlike `read`, a look keeps drafts, even when the register under them has changed.
  expect([device.drafts.get(limit), device.image.at(76), device.image.asRead(76)]).toEqual(['80', 6, 6])
})

test('what an answer no longer tells is unread, and nothing is written over it', async () => {
  const { device, written, words } = fake({ 76: 5, 77: 1 })
  await device.read()
  delete words[76]
  await device.look()
  expect([device.image.at(76), device.image.asRead(76), device.image.at(77)]).toEqual([undefined, undefined, 1])
  // The fake would answer 'done'. The page refuses by itself, as it no longer knows the other byte
  // of the register.
  expect(await device.save(limit, [[limit, 80]])).toBe('refused')
  expect(written).toEqual([])
})

test('after the last of several commands the page shows what the device has made of its settings, once it is back', async () => {
  vi.useFakeTimers()
  let isRestarting = false
  const { device, words } = fake({ 19: 0, 76: 5 }, undefined, () => isRestarting)
  await device.read()
  await device.command(command('', 19))
  await vi.advanceTimersByTimeAsync(3000)
  await device.command(command('', 19, 2))
  words[76] = 6
  await vi.advanceTimersByTimeAsync(3000)
  // Six seconds after the first command and three after the second, the device hasn't been read
  // yet.
  expect(device.image.at(76)).toBe(5)
  isRestarting = true
  await vi.advanceTimersByTimeAsync(20_000)
  // Silence is expected during a restart, so the page keeps its values and goes on asking until
  // the device is back.
  expect(device.state.value).toBe('read')
  isRestarting = false
  await vi.runAllTimersAsync()
  expect(device.image.at(76)).toBe(6)

  isRestarting = true
  await device.command(command('', 19))
  // Ends when no timer is left, so the questions to a device that never comes back must stop at
  // some point.
  await vi.runAllTimersAsync()
  vi.useRealTimers()
  expect(device.state.value).toBe('silent')
})

test('texts that were read are saved together, and some can only be replaced', async () => {
  const { device } = fake({})
  const write = vi.fn(async (): Promise<Outcome> => 'done')
  const field = { label: '', most: 9, tooLong: '' }
  const row = text([field, { ...field, lasting: true }], async () => ['wss://one', 'A1'], write)
  await Promise.all([device.readTexts(row), device.readTexts(row)])
  expect(device.texts.get(row)).toEqual(['wss://one', 'A1'])
  expect(await device.saveTexts(row, ['wss://two', ''])).toBe('done')
  // Both texts go out in one write, and the `lasting` one keeps its A1.
  expect(write).toHaveBeenCalledWith(device.channel, ['wss://two', 'A1'])
  expect(device.texts.get(row)).toEqual(['wss://two', 'A1'])
})

test('a text that the cloud is still looking for holds up no talk with the device, nor undoes what was saved since', async () => {
  const { device } = fake({ 76: 5 })
  let answer!: (texts: string[]) => void
  const coming = new Promise<string[]>((resolve) => (answer = resolve))
  const row = {
    ...text(
      [],
      () => coming,
      async () => 'done',
    ),
    inCloud: true as const,
  }
  const reading = device.readTexts(row)
  // The texts are still pending here and come only with `answer` below. If they took a turn in the
  // queue, this line would wait forever.
  expect(await device.read()).toBe(true)
  expect(await device.saveTexts(row, ['wss://two'])).toBe('done')
  answer(['wss://one'])
  await reading
  // The older answer came after the save and must not replace what was saved.
  expect(device.texts.get(row)).toEqual(['wss://two'])
})

test('where a channel reads back, the page shows what the device made of a value once the last tap is saved', async () => {
  const { device, words } = fake({ 5: 10, 6: 0 })
  const { write } = device.channel
  device.channel.readsBack = true
  device.channel.write = async (...given) => {
    const outcome = await write(...given)
    // The device makes 50 of whatever is written and changes register 6 along with it, which only
    // another read can tell.
    Object.assign(words, { 5: 50, 6: 1 })
    return outcome
  }
  const read = vi.spyOn(device.channel, 'read')
  await device.read()
  const share = number('', 5, '0 ~ 100 %')
  expect(await Promise.all([70, 80].map((value) => device.apply(share, value)))).toEqual(['done', undefined])
  expect(device.image.at(5)).toBe(80)
  await expect.poll(() => [device.image.at(5), device.image.at(6)]).toEqual([50, 1])
  // One read at the start and one after the last tap: none comes between 70 and 80, where it would
  // show a value that is about to be replaced.
  expect(read).toHaveBeenCalledTimes(2)
})

test('a change that begins while another one is being written costs no further read', async () => {
  const { device } = fake({ 5: 0, 6: 0 })
  const change = async (reg: number) => {
    await device.renew()
    return device.write([[number('', reg, '0 ~ 9').place, 7]])
  }
  const { write } = device.channel
  let second: Promise<Outcome> | undefined
  device.channel.readsBack = true
  device.channel.write = async (...given) => {
    // Starts the second change in the middle of the first write, and just once, as its own write
    // comes through here as well.
    second ??= change(6)
    await new Promise((resolve) => setTimeout(resolve))
    return write(...given)
  }
  const read = vi.spyOn(device.channel, 'read')
  await device.read()
  expect([await change(5), await second]).toEqual(['done', 'done'])
  // Gives a surplus read the time to happen before the calls are counted.
  await new Promise((resolve) => setTimeout(resolve, 10))
  expect(read).toHaveBeenCalledTimes(3) // at first, before the second change, and after it
})
