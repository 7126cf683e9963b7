/*
 * Follows a value from the device's answer to the request that changes it. For each case, trial
 * fakes a cloud that returns a list of values, opens the device on it, finds the row by page and
 * label, notes what it holds, saves the new value and returns the body of the last request. Some
 * settings are tried on both a page and its PT twin, because the two are written differently.
 */
import { expect, test, vi } from 'vitest'
import { cloudRegisters } from '../../device/channels.ts'
import { openDevice } from '../../device/device.ts'
import { cloudNames } from '../../device/names.ts'
import { flatten, type ValueRow } from '../../device/rows.ts'
import { fieldText } from '../../device/values.ts'
import { lines, protocolOf, tablesOf } from '../shell/lines.ts'

/** What a device that answers so shows in a row, and what it is told when the row is set. */
async function trial(key: string, page: string, label: string, answer: Record<number, number>, value: number) {
  const line = lines.find((line) => line.key === key)!
  // The keys of answer are positions in the list, not registers; other places among the first 200
  // are 0. A higher position makes the list longer.
  const list = Object.assign(
    Array.from({ length: 200 }, () => 0),
    answer,
  )
  // A page with a PT twin is the older kind: its list comes as JSON text, and it is written by
  // names instead of registers.
  const isOlder = `${page}PT` in line.pages
  const post = vi.fn(async (path: string, _body: Record<string, unknown>) =>
    path.endsWith('Init') ? { result: isOlder ? JSON.stringify(list) : list } : { success: true },
  )
  const cloud = { post, device: { tokenId: '', sn: '', inverterSn: '', deviceType: 1 } }
  const { order, names = {} } = await protocolOf(line)
  const device = openDevice(isOlder ? cloudNames(cloud, order, names) : cloudRegisters(cloud, order))
  await device.read()
  const rows = flatten(
    (
      await tablesOf(line)
        .find(({ name }) => name === page)!
        .rows()
    ).default,
  )
  // A label may be an array: Start_Time with 1 turns into Start_Time,1.
  const row = rows.find((row) => row.kind !== 'section' && 'label' in row && String(row.label) === label) as ValueRow
  // A row in a group is saved through the group, though only its own new value is passed.
  const whole = rows.find((one) => one.kind === 'together' && one.rows.includes(row)) ?? row
  // Read before the save, so it shows what the device answered.
  const held = row.place.read(device.image.at)
  expect(await device.save(whole as ValueRow, [[row, value]])).toBe('done')
  return { held: row.kind === 'clock' ? fieldText(row, held) : held, told: post.mock.lastCall![1] }
}

/**
 * In minutes, as the clock rows take it. Months count from 0, so 2 is March, and 6147 in the cases
 * below is 24 * 256 + 3 for year and month.
 */
const morning = Date.UTC(2024, 2, 7, 9, 5) / 60_000

// In the G3 case, order -1 puts register 503 at position 502. There 7737 is 30 * 256 + 57, and 57
// is 7 * 8 + 1: minute 30, hour 7 and a tag of 1, so 450. Setting 825, or 13:45, gives 45 * 256 +
// 13 * 8 + 1 = 11625 with the tag kept. For Shadow, 21 turns into 23, as one bit is added and the
// others stay.
test.each([
  // Bits that nobody knows go back as they came.
  ['belko20k30k', 'advanced', 'Shadow', { 126: 21 }, 0, 1, { subOption: 'FunctionSelect', Value: 23 }],
  ['belko20k30k', 'advancedPT', 'Shadow', { 126: 48 }, 0, 1, '[{"reg":125,"val":50}]'],
  ['belko20k30k', 'basic', '=Comm address', { 125: 9 }, 9, 255, { subOption: 'RS485CommAddr', Value: 255 }],
  ['belko20k30k', 'basicPT', '=Comm address', { 125: 9 }, 9, 255, '[{"reg":134,"val":255}]'],
  ['belko20k30k', 'advanced', 'PvConnection', { 5: 2 }, 1, 0, { subOption: 'PvMode', Value: 0 }],
  ['dorvihybridg3', 'advanced', 'SafetyCode', { 4: 7 }, 7, 9, { optType: 'Safety', SafetyValue: 9, deviceType: 1 }],
  ['belko20k30k', 'advancedPT', 'PvConnection', { 5: 2 }, 1, 0, '[{"reg":94,"val":0}]'],
  [
    'belko20k30k',
    'advanced',
    'VoltageLimit',
    { 6: 253 },
    253,
    250,
    { optType: 'Grid10MinAverage', Grid10MinAverageValue: 2500 },
  ],
  ['belko20k30k', 'advancedPT', 'VoltageLimit', { 6: 2530 }, 2530, 2500, '[{"reg":206,"val":2500}]'],
  [
    'belkogreshprog2',
    'basic',
    'Datetime',
    { 24: 1280, 25: 1801, 26: 6147 },
    '2024-03-07 09:05',
    morning,
    { YMDHMS: [24, '03', '07', '09', '05'] },
  ],
  ['belkogreshprog2', 'basic', 'Language', { 61: 10 }, 10, 3, '[{"reg":58,"val":3}]'],
  [
    'belkogreshprog2',
    'advanced',
    'PowerFactor',
    { 13: 3, 14: 95, 15: 90, 16: 92, 17: 100, 18: 50 },
    0.95,
    0.9,
    '[{"reg":8,"val":23043},{"reg":9,"val":23642},{"reg":91,"val":12900}]',
  ],
  [
    'belkobig',
    'basic',
    'Datetime',
    { 8: 256 * 59 + 30, 9: 256 * 31 + 23, 10: 256 * 25 + 12 },
    '2025-12-31 23:59',
    morning,
    '[{"reg":3,"val":6147},{"reg":2,"val":1801},{"reg":1,"val":1280}]',
  ],
  ['belkobig', 'super', 'GenerationCorrection', { 70: 65_526 }, -1, -2, '[{"reg":63,"val":-20}]'],
  // Beside a time of day the last three bits say something else.
  ['pelmoHybridg3', 'basic', 'ChargePeriodStartTime', { 502: 7737 }, 450, 825, '[{"reg":503,"val":11625}]'],
  [
    'pelmoHybridg3',
    'basic',
    'Datetime',
    { 499: 6147, 500: 1294, 501: 1792 + 33 },
    '2024-03-05 14:07',
    morning,
    '[{"reg":500,"val":6147},{"reg":501,"val":1801},{"reg":502,"val":1280}]',
  ],
  // These hold the hour in the high byte, on the hub and here.
  ['dorvihybridlv', 'advanced', 'Start_Time,1', { 456: 256 * 8 + 30 }, 510, 1050, '[{"reg":457,"val":4382}]'],
  ['belkobig', 'advanced', 'HFRT_curve', { 161: 1 }, 1, 0, '[{"reg":154,"val":0}]'],
] as const)(
  '%s, %s: %s over %j shows %s; set to %s it is written as %s',
  async (key, page, label, answer, held, value, told) => {
    // A text is short for a body with that text as Data. toMatchObject lets further fields of the
    // request pass.
    const body = typeof told === 'string' ? { Data: told } : told
    expect(await trial(key, page, label, answer, value)).toMatchObject({ held, told: body })
  },
)
