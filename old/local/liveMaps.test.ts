/*
 * Runs made-up answers through factsOf, liveValues, microValues and homeOf and checks the figures
 * that come out. Answers made by words are 0 except where a position is given, so a figure can be
 * traced to the words beside it. Registers are confirmed for the whole run, because the maps
 * marked as guesses read nothing otherwise. One test takes that shared setting away for a moment
 * and puts it back.
 */
import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import { settings } from '../../base/settings.ts'
import { setWords } from '../../base/words.ts'
import { factsOf, homeOf } from './inverter.ts'
import { liveMaps, liveValues, type LiveName } from './liveMaps.ts'
import { microValues } from './micro.ts'
import type { DataReply } from './requests.ts'
import { linesOf } from '../../components/displayTable.ts'
import english from '../catalogs/en_US.json'
import { sectionsOf, shownValues } from './dataRows.ts'

beforeAll(() => {
  settings.registers = true
  setWords(english)
})
afterAll(() => void (settings.registers = {}))

/** An answer with these words, as long as real ones unless it says otherwise. */
const words = (given: Record<number, number>, length = 300) =>
  Array.from({ length }, (_, position) => given[position] ?? 0)

// Raw words stand on the left, shown figures on the right. Where a value takes two words, the
// lower one comes first: 0xff85 and 0xffff make -123, shown as -12.3. Two values can also share a
// word: 0x0102 gives 1 from its high byte and 2 from its low one.
test.each<[string, number, Record<number, number>, Partial<Record<LiveName, number>>]>([
  ['single phase', 102, { 29: 123, 68: 875, 22: 0xffff }, { feedInPower: 12.3, BatteryCapacity: 87.5, BAT_Power: -1 }],
  ['single phase, importing', 102, { 29: 0xff85, 30: 0xffff }, { feedInPower: -12.3 }],
  [
    'grid-tied',
    4,
    { 10: 2, 11: 34, 19: 1, 20: 1, 3: 32768 },
    { RunMode: 2, Idc3: 3.4, Yield_Total: 6553.7, GridAPower: -32768 },
  ],
  ['extended', 20, { 220: 1150, 222: 1150, 83: 1 }, { GridAVoltage: 230, InverterConfigStatus: 1 }],
  [
    'six strings',
    47,
    { 5: 0x0102, 6: 0x0200, 196: 0x1f50 },
    { ParallelStatus: 2, ParallelOnlineStatus: 1, BATNumber: 2, BatteryCapacity1: 80 },
  ],
  ['split phase', 38, { 36: 987, 9: 123 }, { Yield_Today: 0.987, Idc1: 1.23 }],
  ['three phases', 25, { 70: 55, 119: 1, 120: 1, 161: 7 }, { Yield_Today: 5.5, Bthroughputs: 65537, Bthroughputs2: 7 }],
  [
    'three phases, six strings',
    31,
    { 156: 0xfff6, 157: 0xffff, 185: 3600, 162: 7 },
    { BAT_Power: -10, PvVoltage4: 360, Bthroughputs2: 7, PowerDc4: 0 },
  ],
  ['yields in tenths', 36, { 193: 1, 70: 55, 71: 90, 194: 7 }, { Yield_Today: 5.5, Yield_Total: 9 }],
  ['yields in whole kWh', 36, { 193: 2, 70: 55, 71: 90, 194: 7 }, { Yield_Today: 7, Yield_Total: 90 }],
  ['low-voltage battery', 33, { 39: 5120, 184: 3000, 179: 0x0301 }, { BatteryVoltage: 51.2, Vdc3: 300, bToUModeEn: 1 }],
])('the words of an inverter: %s', (_, type, given, values) => {
  expect(liveValues(type, 1, words(given))).toMatchObject(values)
})

test('a short answer has no second battery, and no figure in place of a missing one', () => {
  const values = liveValues(25, 1, words({}, 100))
  // Word 134 lies beyond the 100 given, and orNone turns the missing power into 0. The voltage at
  // 132 has no such fallback.
  expect([values.BAT_Power2, values.BatteryVoltage2]).toEqual([0, undefined])
  // Word 41 is missing too, but this map has no orNone, so undefined must win over the default 0.
  expect(liveValues(33, 1, words({}, 20)).BAT_Power).toBeUndefined()
})

test('words whose place is a guess are read only where they are confirmed', () => {
  settings.registers = {}
  const home = homeOf({ Data: words({ 6: 1000 }), Information: [0, 100] })
  // Put back before the check, so that a failure here can't leave later tests without the
  // commercial maps.
  settings.registers = true
  expect(home).toMatchObject({ isKnown: false, pv: undefined, yieldToday: undefined })
})

test('numbers that come as texts are added as numbers', () => {
  const Data = words({ 14: 1000, 15: 500 }).map(String)
  expect(homeOf({ Data, Information: ['0', '43', 0, 0, 0, 0, 0, 0, 0, '1'] }).pv).toBe(1500)
  // Number('') would be 0, so an empty text has to be told apart from a reading.
  expect(liveValues(3, 0, ['', '2.5'])).toMatchObject({ Idc1: undefined, Idc2: 2.5 })
})

test('micro inverters keep more words for more panels', () => {
  expect(microValues(28, words({ 5: 338, 11: 1, 12: 1, 13: 31, 15: 0xfff6 }))).toMatchObject({
    Pv2_Volt: 33.8,
    Yield_Total: 6553.7,
    Yield_Today: 3.1,
    Invert_temprature: 0xfff6,
  })
  // The temperature word 0xfff6 means -10 for this type, but stays unsigned for type 28.
  expect(microValues(29, words({ 15: 300, 17: 5, 19: 31, 21: 0xfff6 }))).toMatchObject({
    Pv4_Power: 300,
    Yield_Total: 0.5,
    Yield_Today: 3.1,
    Invert_temprature: -10,
  })
  expect(microValues(30, words({}))).toEqual({})
})

test('older modules give values as they are shown, and say who they are one place later', () => {
  const reply: DataReply = {
    Data: words({ 2: 231.5, 13: 48.2000007629395 }),
    Information: [0, 3, 0, 'H3', 0, 1.5, 0, 1.2, 0, 0, 0, 0],
  }
  // The serial number is at position 3 here, and at 2 in the answer below, whose position 9 holds
  // 1.
  expect(factsOf(reply)).toMatchObject({ type: 3, transportType: 0, inverterSn: 'H3', dsp: 1.5, arm: 1.2 })
  expect(liveValues(3, 0, reply.Data!)).toMatchObject({ Vdc1: 231.5, BatteryVoltage: 48.2 })
  expect(factsOf({ Information: [0, 3, 'H3', 0, 1.5, 0, 1.2, 0, 0, 1] })).toMatchObject({
    transportType: 1,
    inverterSn: 'H3',
  })
})

test('every map gives what the pages of its types show', () => {
  // Goes through the table itself, so a type added there is checked against its pages without a
  // change here.
  for (const { types } of Object.values(liveMaps))
    for (const type of types) {
      const values = shownValues(liveValues(type, 1, words({})), factsOf({ Information: words({ 1: type }) }))
      const missing = sectionsOf(type)
        .flatMap(({ rows }) => linesOf(rows, values))
        .filter(({ value }) => value === '--')
      // The type is in both lists so that a failure tells which inverter lacks the named rows.
      expect([type, missing.map(({ name }) => name)]).toEqual([type, []])
    }
})

describe('the home page', () => {
  const home = (type: number, given: Record<number, number>, transport = 1) =>
    homeOf({ Data: words(given), Information: [0, type, 0, 0, 0, 0, 0, 0, 0, transport] })

  test('adds up what belongs together', () => {
    expect(home(25, { 14: 1000, 15: 500, 131: 200, 41: 300, 134: 100 })).toMatchObject({ pv: 1700, battery: 400 })
    // For this type pv is the sum of the grid phases, 1000 + 1000 + 500. The 9 in word 14 must not
    // count.
    expect(home(100, { 6: 1000, 7: 1000, 8: 500, 14: 9 }).pv).toBe(2500)
    expect(home(31, { 14: 1000, 191: 300, 193: 200 }).pv).toBe(1500)
    // Words 34 and 35 make -100, so the load is 900 - (-100) = 1000.
    expect(home(25, { 6: 900, 34: 0xff9c, 35: 0xffff })).toMatchObject({ grid: 900, feedin: -100, load: 1000 })
  })

  // Run mode 6 means backup only with transport type 1, mode 7 with either. In the last row the
  // load is OutputPower less feed-in, 700 - 100 = 600, not the 800 of the backup output.
  test.each([
    [102, { 12: 6, 43: 800, 2: 5 }, 1, { isEps: true, grid: 800, load: 800 }],
    [3, { 68: 6, 55: 800, 43: 5 }, 0, { isEps: false, grid: 5 }],
    [3, { 68: 7, 55: 800, 43: 5, 6: 700, 10: 100 }, 0, { isEps: true, grid: 800, load: 600 }],
  ])('backup of type %i, %j', (type, given, transport, shown) =>
    expect(home(type, given, transport)).toMatchObject(shown),
  )

  test('further meters stay on the page once they were seen', () => {
    // Word 281 alone gives an energy of 12.3, which is enough even while the power is 0.
    const seen = home(20, { 281: 123 })
    expect(seen).toMatchObject({ solarInverter: true, secondMeter: false })
    const quiet = { Data: words({}), Information: [0, 20, 0, 0, 0, 0, 0, 0, 0, 1] }
    expect(homeOf(quiet, seen).solarInverter).toBe(true)
    expect(home(102, { 281: 123 }).solarInverter).toBe(false)
  })
})
