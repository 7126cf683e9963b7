/*
 * Exercises the three ways of reaching a device's registers, for pumps, by topic and as a list,
 * through the same read and write calls. `cloud` scripts the replies by the end of the path and
 * logs what was posted and when in `sent`, which `asked` filters. Writes are expected to end as
 * done, refused or unanswered, or to throw when the cloud turns them down. Timers are fake, so a
 * pending read or write has to be started first, then time advanced, then the result awaited.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Told, Unheard, voice } from '../../../base/told.ts'
import { setWords, t } from '../../../base/words.ts'
import english from '../../catalogs/en.json'
import type { Channel } from '../../../device/channels.ts'
import { request } from '../../shell/cloud.ts'
import { listRegisters, pumpRegisters, topicRegisters } from './registers.ts'

const about = { wifiSn: 'W1', deviceSn: 'S1' }
/**
 * Shared by all tests and emptied before each; times are milliseconds on the fake clock.
 */
const sent: [path: string, body: unknown, at: number][] = []

/** A cloud that gives these replies in turn, by the end of the path, and the last one again and again. */
function cloud(replies: Record<string, unknown[]>) {
  // Calling this again within a test swaps the script but keeps the log in `sent`.
  vi.spyOn(request, 'post').mockImplementation(async (path, body, options) => {
    const name = path.split('/').at(-1)!
    sent.push([name, body, Date.now()])
    // A request of a page that was left uses up no reply, so the script stays in step for the next
    // one.
    if (options?.signal?.aborted) return null as never
    // A path without a script gets a topic, which is enough for the writes that tests don't spell
    // out.
    const left = replies[name] ?? [{ topic: 'T' }]
    // Shifting changes the caller's array. The last reply is never removed, so a single one
    // answers for ever.
    return (left.length > 1 ? left.shift() : left[0]) as never
  })
}
const asked = (name: string) => sent.filter(([path]) => path === name)

beforeEach(() => {
  // Starting at 0 makes the logged times equal to the time waited.
  vi.useFakeTimers({ now: 0 })
  setWords(english)
  sent.length = 0
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('a heat pump is asked again as soon as the cloud says, for as long as it says', async () => {
  // The interval is in seconds: 3 puts the questions at 0, 3000 and 6000.
  const again = { nextQuery: true, interval: 3 }
  cloud({ queryAck: [again, again, { nextQuery: false, settingAck: 0 }, { settingAck: 1 }] })
  const pump = pumpRegisters({ signal: new AbortController().signal }, about, { 1: { 2: 6400 } })
  const written = pump.write([{ reg: 6400, val: 3 }])
  await vi.runAllTimersAsync()
  expect(await written).toBe('done')
  expect(sent[0]!.slice(0, 2)).toEqual(['setting', { ...about, deviceType: 1, tspModels: [{ reg: 6400, val: 3 }] }])
  const question = { topic: 'T', wifiSn: 'W1', protocolType: 3 }
  expect(asked('queryAck')).toEqual([0, 3000, 6000].map((at) => ['queryAck', question, at]))
  // The fourth reply is final at once, so no timer has to run here. Its `settingAck` of 1 means
  // refused, where 0 meant done.
  expect(await pump.write([{ reg: 6400, val: 3 }])).toBe('refused')
})

test('a cloud that puts a heat pump off for ever keeps nobody waiting for ever', async () => {
  cloud({ queryAck: [{ nextQuery: true, interval: 5 }] })
  const written = pumpRegisters({ signal: new AbortController().signal }, about, {}).write([{ reg: 6400, val: 3 }])
  await vi.advanceTimersByTimeAsync(130_000)
  // The race tells whether the write has settled without waiting for it: a settled write wins,
  // being listed first, and a pending one loses to the plain text.
  expect(await Promise.race([written, 'waiting'])).toBe('unanswered')
})

test('a charger that stays silent is asked six times, and what it leaves out is no zero', async () => {
  // Six replies with a code other than 0 use up the first read, which gives undefined. The seventh
  // is left for the second read: its values count up from 51, the text "7" becomes a number, and
  // the null leaves 53 out of the map.
  const silence = Array.from({ length: 6 }, () => ({ ackCode: 1 }))
  cloud({ queryContent: [...silence, { ackCode: 0, content: [0, '7', null] }] })
  const charger = topicRegisters({ signal: new AbortController().signal }, about, -51)
  const first = charger.read()
  await vi.runAllTimersAsync()
  expect(await first).toBeUndefined()
  expect(asked('queryContent')).toHaveLength(6)
  expect(await charger.read()).toEqual(
    new Map([
      [51, 0],
      [52, 7],
    ]),
  )
  // Its settings page speaks in the texts of this front end.
  expect(t('SetFaild')).toBe(english.meter.setFailed)
})

test('a write whose reply is lost may have arrived; one that the cloud refuses has not', async () => {
  const page = { signal: new AbortController().signal }
  // Stands in for the real announcement and hands the message back, so the test can see what the
  // user would have been told.
  const fail = vi.spyOn(voice, 'fail').mockImplementation((message) => message)
  for (const device of [topicRegisters(page, about, -51), pumpRegisters(page, about, {})]) {
    // Spying again on the same method gives the same spy, so both devices share its list of calls.
    const post = vi.spyOn(request, 'post').mockRejectedValueOnce(new Unheard())
    expect(await device.write([{ reg: 52, val: 0 }])).toBe('unanswered')
    // It isn't called a failure before the device was asked.
    expect(post.mock.lastCall![2]!.headers).toMatchObject({ showError: 'false' })
    expect(fail).not.toHaveBeenCalled()
    post.mockRejectedValueOnce(new Told('The dongle is offline'))
    await expect(device.write([{ reg: 52, val: 0 }])).rejects.toThrow('offline')
    expect(fail).toHaveBeenCalledWith('The dongle is offline', false)
    // Without this the second device would start with the first one's call on record, and the
    // check for silence would fail.
    fail.mockClear()
  }
})

test('reading ends when the page is left, and begins anew when it is back', async () => {
  cloud({ queryContentAsync: [{ nextQuery: true, interval: 2 }] })
  const visits = [new AbortController(), new AbortController()]
  // The channel is given this object, not the signal itself, so putting a new signal into it later
  // revives the same channel.
  const page = { signal: visits[0]!.signal }
  const pump = pumpRegisters(page, about, { 23: -5406 })
  const reading = expect(pump.read()).rejects.toThrow()
  await vi.advanceTimersByTimeAsync(3000)
  visits[0]!.abort()
  await reading
  // With an interval of 2 seconds, questions fall at 0 and 2000; the abort at 3000 comes before a
  // third.
  expect(asked('queryContentAsync')).toHaveLength(2)
  page.signal = visits[1]!.signal
  cloud({ queryContentAsync: [{ ackCode: 0, content: [1, 2] }] })
  expect(await pump.read()).toEqual(
    new Map([
      [5406, 1],
      [5407, 2],
    ]),
  )
})

test('one page of a device that keeps a list doesn’t undo what another page has saved in it', async () => {
  const read = { loadData: [{ value: '0' }, { value: '0' }] }
  // Clones give the two pages lists of their own. With one shared object, a change by one page
  // would show in the other, and the test would pass without proving anything.
  cloud({ answer: [structuredClone(read), structuredClone(read), { settingAck: 0 }] })
  const open = listRegisters({ command: '/command', answer: '/answer', device: { category: 10, deviceType: 2 } })
  const [detail, settings] = [1, 2].map(() =>
    open({ signal: new AbortController().signal, param: (name) => name }, about),
  ) as [Channel, Channel]
  // Both pages read before either writes, so the detail page still holds "0" for register 1 when
  // the settings page saves 5 there.
  await detail.read()
  await settings.read()
  expect(await settings.write([{ reg: 1, val: 5 }])).toBe('done')
  expect(await detail.write([{ reg: 0, val: 7 }])).toBe('done')
  // The last command must carry both changes, "7" and "5", as texts. Sending the detail page's old
  // copy would have put register 1 back to "0".
  expect(asked('command').at(-1)![1]).toMatchObject({ settingList: [{ value: '7' }, { value: '5' }] })
})
