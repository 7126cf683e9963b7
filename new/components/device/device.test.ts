/*
 * Runs the helpers around one device against a stubbed cloud: the signal and state worked out from
 * a reply, commands with their questions, the picture cache and pairing. Requests go through a spy
 * on `request.post`, whose queued replies are used in order: first the one to the command, then
 * those to the questions. Time stands still until a test advances it, and spies are undone after
 * each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { endWithPages } from '../../../base/stay.ts'
import { request } from '../../shell/cloud.ts'
import { hubCall, sendDeviceCommand } from './command.ts'
import { deviceOf } from './device.ts'
import { useSignalStrength } from './network.ts'
import { pairDongle } from './pairing.ts'
import { storePic, getDevicePic } from './pictures.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

// An offline device gets no level, as the last row shows. Online, a text from "0" to "4" counts
// for types 1 and 2 alone; otherwise the level is 4. So "7" is out of range and gives 4, and type
// 3 gives 4 although its "1" would be a valid level.
test.each([
  [{ configFlag: '0', onlineStatus: 1 }, { by: 'nothing' }],
  [
    { configFlag: 1, onlineStatus: 1, networkConnectionType: 2, rsrp: '2' },
    { by: 'mobile', level: 2 },
  ],
  // Only texts are levels: a number is a measure of another kind.
  [
    { configFlag: 1, onlineStatus: '1', networkConnectionType: '2', rsrp: 2 },
    { by: 'mobile', level: 4 },
  ],
  [
    { onlineStatus: 1, networkConnectionType: 1, rsrp: '7' },
    { by: 'wifi', level: 4 },
  ],
  [
    { onlineStatus: 1, networkConnectionType: 3, rsrp: '1' },
    { by: 'wifi', level: 4 },
  ],
  [{ onlineStatus: 0, networkConnectionType: 4 }, { by: 'cable' }],
])('the signal of %o', (network, signal) => expect(useSignalStrength(network)).toEqual(signal))

// A missing `onlineStatus` is not the same as 0: the third row keeps its reported state, while 0
// overrules it. With neither value the device counts as offline.
test.each([
  [{ onlineStatus: 1, statusName: 'Available' }, 'Available'],
  [{ onlineStatus: 0, statusName: 'Available' }, 'status.offline'],
  [{ statusName: 'Available' }, 'Available'],
  [{}, 'status.offline'],
])('the state of %o', (values, status) => expect(deviceOf(values).status).toBe(status))

const command = { path: '/set', body: { on: 1 } }
/**
 * The stale topic has to give way to the one from the command's reply, while `level` must survive
 * the merge.
 */
const question = { path: '/heard', body: { topic: 'old', level: 1 } }

test('a command is sent once, and its answer asked for until it is there', async () => {
  const post = vi.spyOn(request, 'post').mockResolvedValueOnce({ taskId: 't', topic: 'new' })
  post.mockResolvedValueOnce('').mockResolvedValueOnce({ settingAck: 0 })
  const answer = sendDeviceCommand(command, question)
  // The clock moves before the answer is awaited; the other way round the wait between the two
  // questions would never end.
  await vi.advanceTimersByTimeAsync(1000)
  expect(await answer).toEqual({ settingAck: 0 })
  const asked = ['/heard', { topic: 'new', level: 1, taskId: 't' }]
  expect(post.mock.calls.map(([path, body]) => [path, body])).toEqual([['/set', { on: 1 }], asked, asked])
})

test('a silent device fails after the last question, a failed question ends them at once', async () => {
  const post = vi.spyOn(request, 'post').mockResolvedValueOnce({ taskId: 't', topic: 'new' }).mockResolvedValue(null)
  // The expectation is attached before time advances, so the rejection already has a handler when
  // it comes.
  const silent = expect(sendDeviceCommand(command, question)).rejects.toThrow('did not answer')
  await vi.advanceTimersByTimeAsync(4000)
  await silent
  // One command and five questions, the default number of tries.
  expect(post).toHaveBeenCalledTimes(6)

  post.mockResolvedValueOnce({ taskId: 't', topic: 'new' }).mockRejectedValueOnce(new Error('gone'))
  await expect(sendDeviceCommand(command, question)).rejects.toThrow('gone')
  // Two more than before: the command and the question that failed, with no further try.
  expect(post).toHaveBeenCalledTimes(8)
})

test('a device that is asked quietly says nothing of a failure, at none of its requests', async () => {
  const post = vi
    .spyOn(request, 'post')
    .mockResolvedValueOnce({ taskId: 't', topic: 'new' })
    .mockResolvedValueOnce('on')
  // The first answer is truthy, so polling ends without any timer having to advance.
  await hubCall('GET', '/state')('W1', undefined, { quiet: true })
  const quietly = expect.objectContaining({ headers: { showError: 'false' } })
  expect(post.mock.calls.map(([, , options]) => options)).toEqual([quietly, quietly])
})

test('pictures of devices outlive a spoilt cache', () => {
  // Cut-off JSON must read as an empty cache, or storing a picture would fail for good.
  localStorage.setItem('deivcePicCache', '[1')
  storePic('A', 'http://cloud.example/a.png')
  expect(getDevicePic('A')).toBe('http://cloud.example/a.png')
  expect(getDevicePic('B')).toBeUndefined()
})

test('a dongle is paired only while its page is in front', async () => {
  // The stub router hands over its hook, so that calling `leave` plays a change of page.
  let leave = () => {}
  endWithPages({ afterEach: (hook: () => void) => void (leave = hook) } as never)
  vi.spyOn(request, 'post').mockResolvedValue({ category: 1 })
  const told: unknown[] = []
  vi.stubGlobal('nativeJSObject', { postMessage: (text: string) => told.push(JSON.parse(text).data.sn) })
  // The call runs up to its first await at once, so it holds the signal of the old page before
  // `leave` ends that page. The second call takes a new signal and goes through.
  const left = pairDongle('W1')
  leave()
  await left
  expect(told).toEqual([])
  await pairDongle('W2')
  expect(told).toEqual(['W2'])
  vi.unstubAllGlobals()
})
