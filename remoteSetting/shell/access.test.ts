/*
 * Tests how a typed code becomes a level: match compares it with the known codes, while unlock
 * first shows it to a device, faked here, and keeps the level that granted then reads back. The
 * tests share one set of freshly loaded modules, and with it the settings, the device in hand and
 * the toast spy. Storage is therefore emptied before each test, and a test that changes the
 * settings puts them back.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import type { Channel, Outcome } from '../../device/channels.ts'
import type { Device } from '../../device/device.ts'
import type { Level } from './access.ts'
import { lineOf } from './lines.ts'

// Test files share their modules, so they are loaded again here, without toasts, which need a page.
vi.resetModules()
vi.doMock('../../base/toast.ts', () => ({ toast: vi.fn(), busy: (work: unknown) => work }))
/**
 * These imports have to come after doMock, which isn't hoisted and only reaches modules that are
 * loaded later. A static import of access.ts would bring the real toasts.
 */
const { settings } = await import('../../base/settings.ts')
const { endWithPages } = await import('../../base/stay.ts')
const { toast } = await import('../../base/toast.ts')
const { setWords } = await import('../../base/words.ts')
const { openDevice } = await import('../../device/device.ts')
const { take } = await import('../../device/inHand.ts')
const { granted, match, unlock } = await import('./access.ts')
afterAll(() => {
  vi.doUnmock('../../base/toast.ts')
  vi.resetModules()
})
beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
})
// Each message gets a short text of its own, so the text of a toast tells which key unlock chose.
setWords({
  UnlockFaild: 'No',
  InvNoResponse: 'Silent',
  NotSetUp: 'Unknown',
  Importing_safety_regulations: 'Later',
  LoginExpired: 'Anew',
})

// Known codes are padded to four digits before they are compared: 42 becomes "0042", so "42" as
// typed opens nothing. The first match wins in the order basic, advanced, service, which is why a
// basic code equal to the service access code opens level 1 and not 3.
test.each([
  ['0042', { basic: 42, advanced: 2222 }, 1],
  ['2222', { basic: 42, advanced: 2222 }, 2],
  ['5294', { basic: 42, advanced: 2222 }, 3],
  ['5294', { basic: 5294 }, 1],
  ['5294', {}, 3],
  ['0000', {}, undefined],
  ['42', { basic: 42 }, undefined],
])('the code %s on a device with %j opens level %s', (code, device, level) => {
  expect(match(code, device)).toBe(level)
})

/**
 * A device whose image holds 1111 in whichever register is asked, so "1111" matches the basic code
 * first and opens level 1. Its state is "read" and nothing is unread, so unlock goes straight to
 * the write, which ends with the given outcome.
 */
function deviceThat(outcome: Outcome) {
  const write = vi.fn(async () => outcome)
  const inTurn = <T>(talk: () => Promise<T>) => talk()
  return {
    device: { channel: { write }, inTurn, image: { at: () => 1111 }, state: { value: 'read' } } as unknown as Device,
    write,
  }
}

// Two conditions have to hold: the device takes the code, and the level reaches the needed one.
// "1111" is taken in the last row, but it opens only level 1 where 2 is needed, so nothing is
// granted. A refusal stops even the service access code.
test.each<[string, Outcome, Level, Level | undefined]>([
  ['5294', 'done', 3, 3],
  ['5294', 'refused', 1, undefined],
  ['1111', 'done', 1, 1],
  ['1111', 'done', 2, undefined],
])('%s, %s by the device, where level %s is needed, grants %s', async (code, outcome, needed, level) => {
  const { device, write } = deviceThat(outcome)
  expect(await unlock(code, lineOf(46)!, device, needed)).toBe(level)
  // The code goes out as the text that was typed, not as a number, so leading zeros survive.
  expect(write).toHaveBeenCalledWith([{ reg: 0, val: code }], { field: 'Data' })
  expect(granted()).toBe(level ?? 0)
})

// The first two codes show that this line compares with the settings, as the image of the device
// holds neither of them.
test('codes that the settings leave empty open nothing', async () => {
  const { serviceAccessCode, advancedUnlockCode } = settings
  const hybridLV = lineOf(102)!
  const enter = (code: string) => unlock(code, hybridLV, deviceThat('done').device)
  expect([await enter(advancedUnlockCode), await enter(serviceAccessCode)]).toEqual([2, 3])
  Object.assign(settings, { serviceAccessCode: '', advancedUnlockCode: '' })
  const opened = [match('', {}), await enter('0000')]
  // The settings are restored before the expectation, so that a failure here can't spoil the tests
  // after it.
  Object.assign(settings, { serviceAccessCode, advancedUnlockCode })
  expect(opened).toEqual([undefined, undefined])
})

test('a device sees a code once it has answered what it was asked before', async () => {
  const { device, write } = deviceThat('done')
  let answer!: (words: unknown) => void
  const asked = new Promise((resolve) => (answer = resolve))
  // Replaces the turn of the fake device with one that comes only after the pending answer, as
  // behind an earlier request.
  device.inTurn = (talk) => asked.then(talk)
  const level = unlock('5294', lineOf(46)!, device)
  await Promise.resolve()
  expect(write).not.toHaveBeenCalled()
  answer([])
  expect(await level).toBe(3)
})

// This device is a real one over a fake channel. While its state is "reading", unlock awaits
// read() instead of look(), and the single call of the channel shows that both share one reading.
// Its words then make 2222 the advanced code, hence level 2.
test('a code that is typed while the hub still reads its device waits for that reading, not for another one', async () => {
  const { basic, advanced } = lineOf(46)!.codes as Record<string, number>
  const read = vi.fn(
    async () =>
      new Map([
        [basic!, 1111],
        [advanced!, 2222],
      ]),
  )
  const device = openDevice({ read, write: async () => 'done' } as Partial<Channel> as Channel)
  void device.read()
  await Promise.resolve()
  expect([await unlock('2222', lineOf(46)!, device), read.mock.calls.length]).toEqual([2, 1])
})

// Without a known register a code is compared with the service access code alone. Another one
// leads to the message for "not set up", since the device was never asked.
test('a device whose register for codes is only assumed sees none, and nobody says that it refused one', async () => {
  const { device, write } = deviceThat('done')
  expect(await unlock('5294', lineOf(4)!, device, 2)).toBe(3)
  expect(await unlock('0042', lineOf(4)!, device, 2)).toBeUndefined()
  expect(toast).toHaveBeenLastCalledWith('Unknown', 'error')
  expect(write).not.toHaveBeenCalled()
})

// The line still has no known codes, so whatever the device accepts opens level 2. That is too
// little where 3 is needed, and only the service access code gets there.
test('where the settings name that register, a code that the device takes opens the advanced level', async () => {
  const { registers } = settings
  settings.registers = { dorviboostairmini: { 0: 9 } }
  const unlockWith = (code: string, outcome: Outcome, needed: Level) =>
    unlock(code, lineOf(4)!, deviceThat(outcome).device, needed)
  expect([
    await unlockWith('0042', 'done', 2),
    await unlockWith('0042', 'refused', 2),
    await unlockWith('0042', 'done', 3),
    await unlockWith('5294', 'done', 3),
  ]).toEqual([2, undefined, undefined, 3])
  settings.registers = registers
})

// Taking HB1 a second time keeps the level, while another serial number drops it.
test('a level counts only for the device that took the code', async () => {
  take({ sn: 'HB1' })
  await unlock('5294', lineOf(46)!, deviceThat('done').device)
  take({ sn: 'HB1' })
  expect(granted()).toBe(3)
  take({ sn: 'HB2' })
  expect(granted()).toBe(0)
})

test('an answer that comes when the hub was left grants nothing to the device that is in hand by then', async () => {
  let leave!: () => void
  // The fake router only hands over the callback that runs after a change of page, so the test can
  // leave the hub when it likes.
  endWithPages({ afterEach: (left: () => void) => (leave = left) } as never)
  const { device, write } = deviceThat('done')
  let answer!: (outcome: Outcome) => void
  write.mockImplementation(() => new Promise((resolve) => (answer = resolve)))
  const asked = unlock('5294', lineOf(46)!, device)
  // Nothing is unread, so unlock has reached the write before it first waits, and answer is set by
  // now. Leaving comes before the answer, which makes unlock return before it stores a level.
  leave()
  answer('done')
  expect([await asked, granted()]).toEqual([undefined, 0])
})

// Even after look() the image stays empty here. The state then decides the message: "read" means
// that the device answered without these registers, another state that it is silent. The service
// access code needs no register and still opens level 3.
test('a code that could be compared with nothing is not called wrong', async () => {
  const { device } = deviceThat('done')
  Object.assign(device, { image: { at: () => undefined }, look: async () => {} })
  expect(await unlock('1111', lineOf(46)!, device)).toBeUndefined()
  expect(toast).toHaveBeenLastCalledWith('Unknown', 'error')
  device.state.value = 'silent'
  expect(await unlock('1111', lineOf(46)!, device)).toBeUndefined()
  expect(toast).toHaveBeenLastCalledWith('Silent', 'error')
  expect(await unlock('5294', lineOf(46)!, device)).toBe(3)
})

test('a code that the device could not judge is not called wrong', async () => {
  for (const [outcome, message] of [
    ['unanswered', 'Silent'],
    ['busy', 'Later'],
    [{ refused: 'LoginExpired' }, 'Anew'],
    ['refused', 'No'],
  ] as const) {
    // An accepted "1111" would open level 1 here, so the message can come only from the outcome.
    await unlock('1111', lineOf(46)!, deviceThat(outcome).device)
    expect(toast).toHaveBeenLastCalledWith(message, 'error')
  }
})

// One device serves both codes, so the count of writes goes from 0 to 1: only the second code was
// sent. That code also sets showAll back to 0, or the further rows would stay visible at level 2.
test('where any code will do, the device never sees the service access code', async () => {
  const { device, write } = deviceThat('done')
  await unlock('5294', lineOf(38)!, device, 2)
  expect([write.mock.calls.length, sessionStorage.getItem('showAll'), granted()]).toEqual([0, '1', 3])
  await unlock('7777', lineOf(38)!, device, 2)
  expect([write.mock.calls.length, sessionStorage.getItem('showAll'), granted()]).toEqual([1, '0', 2])
})
