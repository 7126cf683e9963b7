/*
 * Tests the box's live table and the saving of its smart circuits. The first test renders sections
 * from plain values; the second runs a device on fake timers against a mocked cloud and compares
 * the exact requests sent.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setWords } from '../../../base/words.ts'
import { linesOf } from '../../../components/displayTable.ts'
import { openDevice } from '../../../device/device.ts'
import english from '../../catalogs/en.json'
import { request } from '../../shell/cloud.ts'
import { management, smartLoads } from './circuits.ts'
import { realtime } from './tables.ts'

beforeEach(() => {
  vi.useFakeTimers()
  setWords(english)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Maps each visible section's title to its lines as "name value". The untitled sections share one
 * key, so only titled ones can be checked.
 */
const shown = (values: object) =>
  Object.fromEntries(
    realtime()
      .sections.filter(({ when }) => !when || when(values))
      .map(({ title, rows }) => [title, linesOf(rows, values).map(({ name, value }) => `${name} ${value}`)]),
  )

test('loads show as their circuits have them, and a small box has none', () => {
  const live = {
    biproCh1Load1Type: 160,
    biproCh2Load1Type: '161',
    biproCh3Load1Type: 0,
    biproCh1Load1Power: 1,
    biproCh1Load2Power: 2,
    biproCh2Load1Power: 3,
    biproCh3Load1Power: 4,
  }
  // Circuit 1 is of type 160 and shows two loads, circuit 2 of type 161 shows one, and circuit 3
  // of type 0 shows none although it has a power.
  expect(shown({ deviceType: 2, ...live })).toMatchObject({
    'deviceDetail.smartLoads': ['Channel Power', 'CH1-1 1', 'CH1-2 2', 'CH2 3'],
    'deviceDetail.backupLoadAdd': ['Power --'],
  })
  expect(Object.keys(shown({ deviceType: 1, ...live })).join()).not.toMatch(/smartLoads|solarInverter|Add/)
})

test('the list goes back with what was changed, and is read before only if that is long ago', async () => {
  const list = [{ value: '160' }, { value: '161', unit: 'V' }]
  const sent: Record<string, unknown>[] = []
  // Settings are answered with a task, the question about that task with an acknowledgement, and
  // any other question with the list. Copies are kept and returned, so later changes can't alter
  // them.
  vi.spyOn(request, 'post').mockImplementation(async (path, body) => {
    const { commandType } = body as { commandType: number }
    sent.push(structuredClone(body) as Record<string, unknown>)
    if (path.endsWith('smartLoadSetting')) return { taskId: 't', topic: 'p' } as never
    return (commandType === 1 ? { settingAck: 0 } : { loadData: structuredClone(list) }) as never
  })
  const device = openDevice(smartLoads({ signal: new AbortController().signal, param: (name) => name }, {} as never))
  const [row] = management[0]!.rows
  async function save(on: number) {
    sent.length = 0
    const saved = device.save(row as never, [[row as never, on]])
    // The save waits on timers that are faked, so they must run before its promise is awaited.
    await vi.runAllTimersAsync()
    expect(await saved).toBe('done')
  }
  const about = { protocolType: 1, category: 10, deviceType: 2, wifiSn: 'wifiSn', deviceSn: 'sn' }
  const written = (...settingList: object[]) => [
    { ...about, commandType: 1, settingList },
    { ...about, commandType: 1, level: 1, taskId: 't', topic: 'p' },
  ]
  await device.read()
  await save(1)
  // Only two requests: the list read just before is reused. The second item goes back whole, with
  // its unit.
  expect(sent).toEqual(written({ value: '161' }, { value: '161', unit: 'V' }))
  list[1]!.value = '160' // by another phone
  vi.advanceTimersByTime(60_000)
  await save(0)
  // After a minute the list is read again first, so the other phone's 160 is kept and not
  // overwritten with 161. The slice leaves that extra read out.
  expect(sent.slice(-2)).toEqual(written({ value: '160' }, { value: '160', unit: 'V' }))
})
