/*
 * Runs the G2 and G3 load forms without their `ask`, feeding fixed lists through `fresh`, `follow`
 * and `request`, and compares the registers that come out with complete tables. A final test looks
 * at which kind is preselected when kinds are full or registers unknown. The tests share
 * `settings.registers`: it's switched on before the first and replaced by the last, so a test that
 * needs known registers has to stand before that one.
 */
import { beforeAll, expect, test } from 'vitest'
import { settings } from '../../../base/settings.ts'
import { setWords } from '../../../base/words.ts'
import english from '../../catalogs/en.json'
import type { LoadForm, NewLoad } from './loadForm.ts'
import { newLoadG2 } from './newLoadG2.ts'
import { newLoadG3 } from './newLoadG3.ts'

beforeAll(() => {
  setWords(english)
  settings.registers = true
})

/**
 * Counts from 1, so the five methods get the codes 1 to 5 that the G3 form tests for, while
 * `modes` below count from 0, as the G2 form does.
 */
const options = (...labels: string[]) => labels.map((label, index) => ({ value: index + 1, label }))
const lists = {
  contacts: options('D1', 'D2'),
  meterPorts: options('A', 'B'),
  methods: options('Port', 'TCP', 'Signal', 'DO', 'AO'),
  modes: ['DO', 'AO', 'SG'].map((label, value) => ({ value, label })),
}

function told(form: Omit<LoadForm<typeof lists>, 'ask'>, entered: NewLoad) {
  const fresh = form.fresh(lists)
  // A change of type is played through `follow`, which gives a charger its network method. The G2
  // form has no `follow`, so its fresh values are used as they are.
  const begun = form.follow?.({ ...fresh, deviceType: entered.deviceType }, 'deviceType', lists) ?? fresh
  const { regData, ...fields } = form.request({ loadRatedPower: 3000, ...begun, ...entered }, lists)
  const pairs = (regData as { reg: number; value: number }[]).map(({ reg, value }) => [reg, value])
  // Order is checked on the pairs, because the object made below lists integer keys in ascending
  // order, however they were added.
  expect(pairs).toEqual([...pairs].sort(([one], [other]) => one! - other!))
  return { fields, registers: Object.fromEntries(pairs) }
}

/**
 * No step has 2 outputs, so the tables show what fills the gap between 30 and 60: 255 in register
 * 54 for G3, 0 in register 23 for G2.
 */
const steps = [
  { outputs: 0, rate: 0 },
  { outputs: 1, rate: 30 },
  { outputs: 3, rate: 60 },
]
const signalsFrom = (first: number) =>
  Object.fromEntries([500, 80, 1, 200, 20, 0, 10, 60].map((value, word) => [first + word, value]))
const meter = { 25: 1, 26: 1, 27: 5, 28: 9600 }
/**
 * Registers 56 to 67, which no step here reaches. The G2 case moves them down by 31, to 25 to 36,
 * and expects 0 there.
 */
const others = Array.from({ length: 12 }, (_, step) => [56 + step, 255])

// The tables leave out registers 17 to 20, which the test adds for every case. In the analogue
// case a phase is entered while the type of phase stays 4, so register 37 must be 4, not 2.
test.each<[what: string, entered: NewLoad, registers: Record<number, number>]>([
  [
    'over the network',
    { deviceType: 1, communicationMode: 2, ipAddress: '10.1.2.3' },
    { 21: 2, 30: 0, 35: 515, 36: 2561 },
  ],
  ['a charger', { deviceType: 3, ipAddress: '10.1.2.3' }, { 21: 2, 35: 266, 36: 770 }],
  [
    'in steps',
    { deviceType: 4, communicationMode: 4, steps, quick: 3, rest: 1, meterAddress: 5 },
    { ...meter, 21: 4, 29: 1, 30: 0, 31: 3, 37: 4, 52: 0, 53: 30, 54: 255, 55: 60, ...Object.fromEntries(others) },
  ],
  [
    'by a signal, on one phase',
    {
      deviceType: 1,
      communicationMode: 3,
      signals: signalsFrom(68),
      quick: 1,
      rest: 0,
      meterAddress: 5,
      phaseType: 5,
      phase: 2,
    },
    {
      ...meter,
      21: 3,
      24: 1,
      29: 0,
      30: 0,
      31: 1,
      37: 2,
      68: 500,
      69: 80,
      70: 1,
      71: 200,
      72: 20,
      73: 0,
      74: 10,
      75: 60,
    },
  ],
  [
    'by the analogue output',
    { deviceType: 1, communicationMode: 5, most: 7, quick: 7, rest: 0, meterAddress: 5, phase: 2 },
    { ...meter, 21: 5, 29: 0, 30: 0, 31: 7, 37: 4, 51: 7 },
  ],
  [
    'an immersion heater',
    { deviceType: 2, quickPower: 50, restPower: 0, meterAddress: 5 },
    { ...meter, 29: 0, 30: 0, 31: 50, 37: 4 },
  ],
])('a G3 box takes a load: %s', (_, entered, registers) => {
  const { fields, registers: sent } = told(newLoadG3('W1', '3', {}), entered)
  expect(sent).toEqual({ 17: 1, 18: entered.deviceType, 19: 3, 20: 3000, ...registers })
  expect(fields).toMatchObject({ wifiSn: 'W1', deviceId: '3', deviceType: entered.deviceType, boxType: 2 })
  const isHeater = entered.deviceType === 2
  expect(fields.communicationMode).toBe(isHeater ? '' : registers[21])
  expect('baud' in fields).toBe(25 in registers)
})

// With `limited`, four of the eight words are expected to stay unwritten: 14, 15, 17 and 18. By a
// signal, load 1 has its power in 12 and load 2 in 93.
test.each<[what: string, id: string, limited: boolean, entered: NewLoad, registers: Record<number, number>]>([
  [
    'in steps',
    ...(['2', false] as const),
    { communicationMode: 0, steps, rest: 2 },
    {
      9: 0,
      10: 2,
      11: 2,
      12: 2500,
      21: 0,
      22: 30,
      23: 0,
      24: 60,
      ...Object.fromEntries(others.map(([reg]) => [reg! - 31, 0])),
    },
  ],
  [
    'by the analogue output',
    ...(['2', false] as const),
    { communicationMode: 1, most: 6, rest: 1 },
    { 9: 1, 10: 6, 11: 1, 12: 2500 },
  ],
  [
    'by a signal',
    ...(['2', false] as const),
    { communicationMode: 2, signals: signalsFrom(69), restSignal: 1 },
    { 9: 2, 69: 500, 70: 80, 71: 1, 72: 200, 73: 20, 74: 0, 75: 10, 76: 60, 93: 2500, 97: 1, 101: 0 },
  ],
  [
    'by a signal, without a battery',
    ...(['1', true] as const),
    { communicationMode: 2, signals: signalsFrom(13) },
    { 9: 2, 12: 2500, 13: 500, 16: 200, 19: 10, 20: 60, 96: 0, 100: 0 },
  ],
])('a G2 box takes a load: %s', (_, id, limited, entered, registers) => {
  const form = newLoadG2('W1', id, { signalOnly: false, limited })
  const { fields, registers: sent } = told(form, { loadRatedPower: 2.5, name: 'Pool', ...entered })
  expect(sent).toEqual(registers)
  expect(fields).toMatchObject({ boxType: 1, deviceId: id, loadRatedPower: 2500, name: '' })
  expect(fields.doType).toBe(entered.communicationMode === 2 ? 'D1' : undefined)
})

test('a box offers what it has room for, and what its codes are known of', () => {
  const kindOf = (full: object) => newLoadG3('W1', '3', full).fresh(lists).deviceType
  expect(kindOf({})).toBe(1)
  expect(kindOf({ heatPump: true })).toBe(2)
  // With no register known only the charger remains, and once that's full as well nothing can be
  // preselected.
  settings.registers = {}
  expect(kindOf({})).toBe(3)
  expect(kindOf({ evc: true })).toBeUndefined()
})
