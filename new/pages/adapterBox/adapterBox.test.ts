/*
 * Checks what the pages of a box send to the cloud and make of its registers. The first test
 * follows reads and writes through the channels down to a mocked `request.post`; the others call
 * the functions for steps and load modes directly, with plain objects in place of registers.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { stepRates } from '../../../accessories/box/control.ts'
import { setWords } from '../../../base/words.ts'
import { writeAll } from '../../../device/places.ts'
import type { Together } from '../../../device/rows.ts'
import english from '../../catalogs/en.json'
import { request } from '../../shell/cloud.ts'
import { loadModesG2, limitsSoc } from './modes.ts'
import { boxG2, loadRegisters, boxG3 } from './channels.ts'
import { allOff, readSteps, type Step, writeSteps, wrongSteps } from './steps.ts'

const about = { wifiSn: 'W1', deviceSn: '' }
const page = { signal: new AbortController().signal, param: () => '2' }

/** A box that answers at once, and what it was told. */
function box(content: number[] = []) {
  const told: unknown[] = []
  vi.spyOn(request, 'post').mockImplementation(async (path, body) => {
    // Only the query for the content returns words and goes unrecorded. Any other request is
    // recorded and answered with a topic, so `told` holds the commands that start a read as well
    // as those that write.
    if (path.endsWith('queryContent')) return { ackCode: 0, content } as never
    told.push(body)
    return { topic: 'T' } as never
  })
  return told
}
beforeEach(() => setWords(english))
afterEach(() => vi.restoreAllMocks())

test('each block of a box has its address, and a load is changed by a command', async () => {
  // Each word is 1000 plus its position, so a value tells which place of the block it came from.
  const block = Array.from({ length: 45 }, (_, position) => 1000 + position)
  const told = box(block)
  const load = loadRegisters(() => 4)(page, about)
  const words = await load.read()
  // The block of a load has gaps: 52 to 75 follow one another at positions 4 to 27, 100 to 115 at
  // 28 to 43, and 37 comes last.
  expect([29, 31, 51, 52, 75, 100, 115, 37].map((reg) => words!.get(reg))).toEqual(
    [0, 2, 3, 4, 27, 28, 43, 44].map((position) => 1000 + position),
  )
  // Handed over in descending order on purpose, as the command must come out ascending.
  await load.write([
    { reg: 51, val: 4 },
    { reg: 29, val: 1 },
  ])
  const at = { wifiSn: 'W1', deviceSn: 'W1' }
  // Task 2 changes a load, type 4 comes from the function given to `loadRegisters`, and load 2
  // from the page's `deviceId`.
  const command = Object.entries({ 17: 2, 18: 4, 19: 2, 29: 1, 51: 4 }).map(([reg, val]) => ({ reg: Number(reg), val }))
  expect(told).toEqual([
    { ...at, deviceId: '2', boxType: 2 },
    { ...at, deviceId: '2', boxType: 2, regData: command },
  ])

  // Emptied in place, because the mock goes on pushing into this same array.
  told.length = 0
  expect((await boxG2(page, about).read())!.get(1)).toBe(1000)
  await boxG2(page, about).write([
    { reg: 15, val: 1 },
    { reg: 13, val: 2000 },
  ])
  await boxG3(page, about).read()
  expect(told).toEqual([
    { ...at, boxType: 1 },
    {
      ...at,
      boxType: 1,
      regData: [
        { reg: 13, val: 2000 },
        { reg: 15, val: 1 },
      ],
    },
    { ...at, deviceId: 255, boxType: 2 },
  ])
})

test('steps are combinations of outputs, in the order of their rates', () => {
  // The register is 52 plus the combination of outputs, so 55 holds the rate of outputs 3. Neither
  // 255 nor a rate of 0 makes a step, apart from the one with all outputs off.
  const held: Record<number, number> = { 52: 0, 53: 90, 54: 255, 55: 40, 60: 0 }
  const steps = [allOff, { outputs: 3, rate: 40 }, { outputs: 1, rate: 90 }]
  expect(readSteps(stepRates.G3, (reg) => held[reg] ?? 255)).toEqual(steps)
  // A single register that isn't known yet leaves all steps unknown.
  expect(readSteps(stepRates.G3, (reg) => held[reg])).toBeUndefined()

  const written = (rates: typeof stepRates.G2) => writeSteps(rates, steps).map(({ reg, val }) => [reg, val])
  const others = Array.from({ length: 12 }, (_, index) => index + 4)
  expect(written(stepRates.G3)).toEqual([
    ...[52, 53, 54, 55].map((reg, index) => [reg, [0, 90, 255, 40][index]]),
    ...others.map((outputs) => [52 + outputs, 255]),
  ])
  // The second generation starts at 21 and marks an unused combination with 0 instead of 255.
  expect(written(stepRates.G2).slice(0, 5)).toEqual([0, 90, 0, 40, 0].map((rate, index) => [21 + index, rate]))
})

test.each<[what: string, steps: Step[], wrong?: string]>([
  [
    'each takes more than the one before',
    [
      { outputs: 1, rate: 40 },
      { outputs: 2, rate: 41 },
    ],
  ],
  [
    'as much as the one before',
    [
      { outputs: 1, rate: 40 },
      { outputs: 2, rate: 40 },
    ],
    'values of the steps',
  ],
  ['more than all', [{ outputs: 1, rate: 101 }], 'values of the steps'],
  ['without a rate', [{ outputs: 1 }], 'values of the steps'],
  [
    'the outputs of another one',
    [
      { outputs: 1, rate: 40 },
      { outputs: 1, rate: 50 },
    ],
    'Step 2 has the same',
  ],
  ['no output', [{ outputs: 0, rate: 40 }], 'Step 1 has the same'],
])('steps: %s', (_, steps, wrong) => {
  // `allOff` goes first as step 0, so the first step of each case is the one that messages call
  // Step 1.
  const said = wrongSteps([allOff, ...steps])
  if (wrong) expect(said).toContain(wrong)
  else expect(said).toBeUndefined()
})

test('the third load of an older box has registers of its own, without those for a battery that the box knows nothing of', () => {
  // The first section holds two variants of the same rules, with and without the battery; `when`
  // decides which is shown.
  const [rules, alone] = loadModesG2({ deviceType: 1, communicationMode: 2, connectBat: 1 }, 3)[0]!.rows as Together[]
  const shown = (words: Record<number, number>) => {
    const at = (reg: number) => words[reg]
    return [rules!, alone!].filter(({ when }) => when!(at, at)).map(({ rows }) => rows)
  }
  // In the order of the rows, not of the registers: the first value, 1, is the gate for switching
  // on and lands in 79.
  const typed = [1, 2000, 80, 0, 500, 30, 5, 1200, 1]
  const [rows] = shown({ 68: 0 })
  const written = writeAll(
    rows!.map(({ place }, index) => [place, typed[index]!]),
    () => 0,
  )!.map(({ reg, val }) => [reg, val])
  expect(Object.fromEntries(written)).toEqual({
    77: 2000,
    78: 80,
    79: 1,
    80: 500,
    81: 30,
    82: 0,
    83: 5,
    84: 1200,
    98: 1,
  })
  // Register 68 at 1 rules out the battery's charge even though `connectBat` is 1.
  const [blind, ...none] = shown({ 68: 1 })
  expect(none).toEqual([])
  // 78, 79, 81 and 82 are gone: both charge limits and the two gates that join them to the power
  // conditions. 98 is 95 plus the load's number.
  expect(blind!.flatMap(({ place }) => Object.keys(place.bits))).toEqual(['77', '80', '83', '84', '98'])

  const limited = [
    [0, 1],
    [0, 0],
    [1, 1],
    [2, 0],
    [undefined, 0],
  ] as const
  // Pairs of register 68 and `connectBat`: a missing battery matters only while the register is 0,
  // and an unread register limits nothing.
  expect(limited.map(([source, battery]) => limitsSoc(() => source, battery))).toEqual([
    false,
    true,
    true,
    false,
    false,
  ])
})
