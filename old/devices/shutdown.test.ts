/*
 * Plays the cloud for rsdSettingCommand. fetch notes the last part of each address with its body
 * and gives the next entry of replies. A command first gets a taskId, then asks for the outcome
 * until there is one; the tests look at the outcome, the toasts and the calls, while fake timers
 * pass the waiting.
 */
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest'

// Test files share their modules, so they are loaded again here, without toasts, which need a page.
vi.resetModules()
vi.doMock('../../base/toast.ts', () => ({ toast: vi.fn() }))
const { toast } = await import('../../base/toast.ts')
const { setWords } = await import('../../base/words.ts')
const { rsdSettingCommand } = await import('./shutdown.ts')
afterAll(() => {
  vi.doUnmock('../../base/toast.ts')
  vi.resetModules()
})

const texts = {
  OperateSucceeded: 'Done',
  OperateFailed: 'Failed',
  Server: { exception: 'Gone' },
  apiErrorMessages: '-',
}
setWords(texts)

const asked: string[] = []
let replies: (object | undefined)[]
beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(toast).mockClear()
  asked.length = 0
  vi.stubGlobal('fetch', async (address: string, { body }: { body: unknown }) => {
    asked.push(`${new URL(address).pathname.split('/').at(-1)} ${String(body)}`)
    const reply = replies.shift()
    // fetch rejects with a TypeError when the network is gone, so an undefined reply does the
    // same.
    if (!reply) throw new TypeError('no network')
    return Response.json(reply)
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const started = { success: true, result: { taskId: 'T' } }
/**
 * Success with false means "not yet". True ends the questions, and success: false ends them as a
 * failure.
 */
const waiting = { success: true, result: false }
/**
 * The default is made anew for each call, so commands don't share a signal.
 */
const command = (signal = new AbortController().signal) =>
  rsdSettingCommand({ wifiSn: 'W1', method: 'refresh' }, signal)
const said = () => vi.mocked(toast).mock.calls.map(([text]) => text)

test.each([
  ['the unit has done it', [waiting, waiting, { success: true, result: true }], true, ['Done']],
  ['the unit could not', [waiting, { success: false, message: 'Locked' }], false, ['Locked']],
  ['nobody says why not', [{ success: false }], false, ['Failed']],
  ['the cloud is gone for a while', [undefined, { success: true, result: true }], true, ['Gone', 'Done']],
])('a command goes on until %s', async (_, acks, outcome, shown) => {
  // The command itself takes the first reply, its questions take the others.
  replies = [started, ...acks]
  const done = command()
  await vi.advanceTimersByTimeAsync(5000)
  expect(await done).toBe(outcome)
  expect(said()).toEqual(shown)
  // One call for the command and one for each ack, the lost one included: nothing is asked after
  // the outcome.
  expect(asked).toHaveLength(acks.length + 1)
  expect(asked.at(-1)).toBe('getUpdateRsdAck wifiSn=W1&method=refresh&taskId=T')
})

test('a refused command is followed by no question, and neither is one whose page was left', async () => {
  replies = [{ success: false, message: 'Busy' }]
  // A refused command rejects, while a failure told by a later ack resolves to false.
  await expect(command()).rejects.toThrow('Busy')
  expect(said()).toEqual(['Busy'])

  const visit = new AbortController()
  replies = [started, waiting, waiting]
  // Attached before the abort, or the rejection would count as unhandled.
  const left = expect(command(visit.signal)).rejects.toThrow()
  await vi.advanceTimersByTimeAsync(500)
  visit.abort()
  await left
  await vi.advanceTimersByTimeAsync(5000)
  // One waiting reply stays unused, though five more seconds have passed.
  expect(asked.filter((call) => call.startsWith('getUpdateRsdAck'))).toHaveLength(1)
})
