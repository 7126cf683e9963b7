/*
 * Checks the search for devices and the grouping of what it finds, without a hub or real waiting.
 * The requests are mocked and the clock is faked, so each test moves time on by itself and then
 * looks at which requests went out.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { hubApi } from '../../components/hub/requests.ts'
import { search, sorted } from './search.ts'

// Vitest hoists this above the imports, so `search.ts` already gets the mocked requests when it
// loads.
vi.mock('../../components/hub/requests.ts', () => ({
  hubApi: { manualAddDevice: vi.fn(), autoAddDevice: vi.fn(), autoAddDeviceUp: vi.fn() },
}))
const { autoAddDevice, autoAddDeviceUp, manualAddDevice } = vi.mocked(hubApi)

beforeEach(() => {
  vi.useFakeTimers()
  autoAddDevice.mockResolvedValue({ taskId: 'a' })
  // Vitest runs a function returned from `beforeEach` after the test, which gives the real clock
  // back.
  return () => vi.useRealTimers()
})

test('the hub is asked every ten seconds, under the number that it gave last, until it has found something', async () => {
  // The first answer is empty but renames the task to 'b'; the second brings a device and ends the
  // loop.
  autoAddDeviceUp
    .mockResolvedValueOnce({ taskId: 'b', devices: [] })
    .mockResolvedValue({ taskId: 'c', devices: [{ sn: '1' }] })
  // Not awaited yet: the search can't finish before the clock below is moved.
  const found = search('H1', undefined, new AbortController().signal)
  await vi.advanceTimersByTimeAsync(9_900)
  expect(autoAddDeviceUp).not.toHaveBeenCalled()
  // That makes 20,100 ms in all, past the rounds at 10,000 and 20,000.
  await vi.advanceTimersByTimeAsync(10_200)
  expect(await found).toEqual([{ sn: '1' }])
  // The first round uses the number from `autoAddDevice`, the second the one from the empty
  // answer.
  expect(autoAddDeviceUp.mock.calls.map(([sent]) => sent?.taskId)).toEqual(['a', 'b'])
})

test('a search that was left asks no further', async () => {
  // Drops the calls that the test before has left in the shared mock.
  autoAddDeviceUp.mockClear()
  const left = new AbortController()
  const found = search('H1', undefined, left.signal)
  await vi.advanceTimersByTimeAsync(5000)
  left.abort()
  await expect(found).rejects.toMatchObject({ name: 'AbortError' })
  // Long enough for two more rounds, had the loop gone on.
  await vi.advanceTimersByTimeAsync(20_000)
  expect(autoAddDeviceUp).not.toHaveBeenCalled()
  expect(manualAddDevice).not.toHaveBeenCalled()
})

test('found devices are sorted by what can be done with them', () => {
  const found = sorted([
    { sn: '1', port: 'modbus/bus/RS485-1' },
    { sn: '2', port: 'LAN', ipAddress: '10.0.0.2' },
    { sn: '3', ipAddress: '10.0.0.3', firmware_update: 1 },
    { sn: '4', ipAddress: '' },
  ])
  // The port is cut behind its last slash. Device 4 has an empty address, which counts as none, so
  // it is wired.
  expect(found.wired.map(({ sn, port }) => [sn, port])).toEqual([
    ['1', 'RS485-1'],
    ['4', undefined],
  ])
  expect([found.network.map(({ sn }) => sn), found.outdated.map(({ sn }) => sn)]).toEqual([['2'], ['3']])
})
