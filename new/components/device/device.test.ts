import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { endWithPages } from '../../../base/stay.ts'
import { request } from '../../shell/cloud.ts'
import { sendDeviceCommand } from './command.ts'
import { deviceOf } from './device.ts'
import { useSignalStrength } from './network.ts'
import { pairDongle } from './pairing.ts'
import { useDevicePicCache } from './pictures.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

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

test.each([
  [{ onlineStatus: 1, statusName: 'Available' }, 'Available'],
  [{ onlineStatus: 0, statusName: 'Available' }, 'status.offline'],
  [{ statusName: 'Available' }, 'Available'],
  [{}, 'status.offline'],
])('the state of %o', (values, status) => expect(deviceOf(values).status).toBe(status))

const issueApiData = { api: '/set', method: 'POST', paramBody: { on: 1 } }
const obtainApiData = { api: '/heard', method: 'GET', paramBody: { topic: 'old', level: 1 } }

test('a command is sent once, and its answer asked for until it is there', async () => {
  vi.spyOn(request, 'post').mockResolvedValue({ taskId: 't', topic: 'new' })
  const get = vi.spyOn(request, 'get').mockResolvedValueOnce('').mockResolvedValueOnce({ settingAck: 0 })
  const answer = sendDeviceCommand({ issueApiData, obtainApiData })
  await vi.advanceTimersByTimeAsync(1000)
  expect(await answer).toEqual({ settingAck: 0 })
  expect(get).toHaveBeenCalledTimes(2)
  expect(get.mock.lastCall).toMatchObject(['/heard', { params: { topic: 'new', level: 1, taskId: 't' } }])
})

test('a silent device fails after the last question, a failed question ends them at once', async () => {
  vi.spyOn(request, 'post').mockResolvedValue({ taskId: 't', topic: 'new' })
  const get = vi.spyOn(request, 'get').mockResolvedValue({ nextQuery: true })
  const customPollingJud = ({ nextQuery }: { nextQuery?: boolean }) => !nextQuery
  const silent = expect(sendDeviceCommand({ issueApiData, obtainApiData, customPollingJud })).rejects.toThrow(/maximum/)
  await vi.advanceTimersByTimeAsync(4000)
  await silent
  expect(get).toHaveBeenCalledTimes(5)

  get.mockRejectedValueOnce(new Error('gone'))
  await expect(sendDeviceCommand({ issueApiData, obtainApiData })).rejects.toThrow('gone')
  expect(get).toHaveBeenCalledTimes(6)
})

test('pictures of devices outlive a spoilt cache', () => {
  localStorage.setItem('deivcePicCache', '[1')
  useDevicePicCache().storePic('A', 'http://cloud.example/a.png')
  expect(useDevicePicCache().getDevicePic('A')).toBe('http://cloud.example/a.png')
  expect(useDevicePicCache().getDevicePic('B')).toBeUndefined()
})

test('a dongle is paired only while its page is in front', async () => {
  let leave = () => {}
  endWithPages({ afterEach: (hook: () => void) => void (leave = hook) } as never)
  vi.spyOn(request, 'post').mockResolvedValue({ category: 1 })
  const told: unknown[] = []
  vi.stubGlobal('nativeJSObject', { postMessage: (text: string) => told.push(JSON.parse(text).data.sn) })
  const left = pairDongle('W1')
  leave()
  await left
  expect(told).toEqual([])
  await pairDongle('W2')
  expect(told).toEqual(['W2'])
  vi.unstubAllGlobals()
})
