/*
 * Runs the heat pump's rows, timers and parameters against a pretended pump and compares the
 * registers that are written. Each test gives the pump some words, finds a row by its label, and
 * saves a value through the device. The device has to be read before its rows are looked up, since
 * what is shown depends on the words.
 */
import { expect, test, vi } from 'vitest'
import type { Channel } from '../../../device/channels.ts'
import { openDevice } from '../../../device/device.ts'
import type { RegisterValue } from '../../../device/places.ts'
import type { Section, SlotsRow, ValueRow, Slot } from '../../../device/rows.ts'
import { readSlots, writeSlot, wordsOf } from '../../../device/slots.ts'
import { heatPumpParamGroups } from './parameters.ts'
import { controls, isHoliday, isOff } from './registers.ts'
import { holidaysIn, loops } from './timers.ts'

/** A pump that holds these words, and takes what it is sent. */
async function pump(words: Record<number, number>) {
  const sent: RegisterValue[] = []
  const channel = {
    // Answers with all registers whatever is asked for, and with 0 for those not given, so no
    // value is ever missing.
    read: async () => new Map(Array.from({ length: 65_536 }, (_, reg) => [reg, words[reg] ?? 0])),
    write: async (values) => (sent.push(...values), 'done'),
  } as Channel
  const device = openDevice(channel)
  await device.read()
  // Empties the list as it reads it, so each call gives only what was written since the last one.
  const pairs = () => sent.splice(0).map(({ reg, val }) => [reg, val])
  // Several rows can have the same label, such as the target temperatures of cooling and heating.
  // Only one that the device shows now is taken.
  const row = (sections: Section[], label: string) =>
    sections
      .flatMap(({ rows }) => rows)
      .find((one) => 'label' in one && one.label === label && device.shows(one)) as ValueRow
  return { device, channel, pairs, row }
}

test('a part of the house is switched by a command, and shows it before it is read again', async () => {
  const { device, pairs, row } = await pump({ 25: 0b100, 89: 2, 95: 1 })
  const zone = row(controls, 'heatPumpDetail.areaB')
  expect(await device.save(zone, [[zone, 1]])).toBe('done')
  // The command goes to 1026, but the state is kept in register 25: 0b100 becomes 0b110 at once,
  // with the other bit untouched.
  expect([pairs(), device.image.at(25)]).toEqual([[[1026, 0xff00]], 0b110])
  expect([isOff(device.image.at), isHoliday(device.image.at)]).toEqual([false, false])
})

test('parts of the house that are switched one after the other go out before the pump is read again', async () => {
  vi.useFakeTimers()
  const { device, channel, pairs, row } = await pump({ 25: 0, 89: 2, 95: 1 })
  const before: ReturnType<typeof pairs>[] = []
  const { read } = channel
  // Notes what was written before each read, then reads as usual.
  channel.read = () => (before.push(pairs()), read())
  for (const name of ['heatPumpDetail.areaB', 'heatPumpDetail.domesticWater']) {
    const part = row(controls, name)
    // Not awaited, so that the second switch is saved without waiting for the first.
    void device.save(part, [[part, 1]])
  }
  await vi.advanceTimersByTimeAsync(3000)
  vi.useRealTimers()
  // Both commands must be out by the first read.
  expect(before[0]).toEqual([1026, 1028].map((command) => [command, 0xff00]))
})

// Register 3 picks the target: 1 for 6401, 2 for 6402. Words are signed, so 0xfffb is -5.
test.each([
  ['cooling goes below zero', { 5: 0xfff6, 4: 25, 6400: 3, 3: 1, 6401: 0xfffb }, -5, 6401],
  ['heating has a target of its own', { 5: 25, 4: 55, 6400: 3, 3: 2, 6402: 38 }, 38, 6402],
])('%s', async (_, words, shown, reg) => {
  const { device, pairs, row } = await pump(words)
  const target = row(controls, 'heatPumpDetail.targetTemp')
  expect(target.place.read(device.image.at)).toBe(shown)
  await device.save(target, [[target, shown - 1]])
  // A negative value is handed to the channel as it is, here -6, not as a word of 16 bits.
  expect(pairs()).toEqual([[reg, shown - 1]])
})

test('periods go out beside what shares their registers', async () => {
  const periods = (of: number) => (loops[0]!.rows.filter(({ kind }) => kind === 'slots')[of] as SlotsRow).slots
  const daily = { 5410: 0b111, 5411: 1, 5412: 1, 5413: 1 }
  const { device, pairs, row } = await pump({ ...daily, 5435: 0x01be, 5436: 1, 5437: 1 })
  const [, , third] = readSlots(periods(0), device.image.at)!.values()
  await writeSlot(periods(0), third, undefined, false, device, { rank: 2 })
  // Removing the third period clears its bit, 0b111 to 0b011, and its registers, which lie 6 apart
  // from 5413 on.
  expect(pairs()).toEqual([5410, 5413, 5419, 5425, 5431].map((reg) => [reg, reg === 5410 ? 3 : 0]))
  const days = row(loops, 'EVChange.cyclePeriod')
  await device.save(days, [[days, 0b1000001]])
  // The days take the low 7 bits. The rest of 0x01be, 0x0180, is kept, and with 0b1000001 that
  // makes 0x01c1.
  expect(pairs()).toEqual([[5435, 0x01c1]])
})

test('a new period asks for the least that its mode allows', () => {
  const { fresh, rows } = (loops[0]!.rows.find(({ kind }) => kind === 'slots') as SlotsRow).slots
  // The high byte is the least and the low byte the most: 0x0719 allows 7 to 25.
  const limits: Record<number, number> = { 5407: 0x0719, 5408: 0x1937, 5409: 0x1e3c }
  const slot = (fresh as (at: (reg: number) => number | undefined) => Slot)((reg) => limits[reg])
  // The mode is the fourth word of a slot; the others stay as the new period has them.
  const target = [0, 1, 2].map((mode) =>
    (rows.at(-1) as ValueRow).place.read(wordsOf([...slot.slice(0, 3), mode, ...slot.slice(4)])),
  )
  expect(target).toEqual([7, 25, 30])
})

// After the label come the words held, the value shown, the value chosen and the register written.
// Switching off also sends 0xff00, as it is a command too: 1035 ends what 1034 tells.
test.each([
  ['a switch that its own command tells', 24, 'heatPumpDetail.timedSterilization', { 1034: 1 }, 1, 0, [1035, 0xff00]],
  ['a switch that the command beside it tells', 24, 'heatPumpDetail.oneMute', { 1074: 1 }, 1, 0, [1074, 0xff00]],
  ['a switch that is off', 24, 'heatPumpDetail.areaA', {}, 0, 1, [1024, 0xff00]],
  ['a restart', 25, '=参数恢复指令', {}, 0, 2, [65350, 2]],
  ['the target of a zone', 2, 'heatPumpDetail.targetTemp', { 3: 2, 6402: 38 }, 38, 40, [6402, 40]],
])('parameters: %s', async (_, code, label, words, shown, value, written) => {
  const { device, pairs, row } = await pump(words)
  const parameter = row(heatPumpParamGroups.find(({ queryCodes }) => queryCodes === code)!.sections!, label)
  expect(parameter.place.read(device.image.at)).toBe(shown)
  await device.save(parameter, [[parameter, value]])
  expect(pairs()).toEqual([written])
})

// The holiday that is on comes first. One that is only stored is listed as off, and with nothing
// stored there is none.
test.each([
  [{}, []],
  [{ 5486: 2027 }, ['awayHome off']],
  [{ 5484: 1, 5489: 1 }, ['awayHome on', 'atHome off']],
  [{ 5484: 2, 5489: 1 }, ['atHome on', 'awayHome off']],
])('with %o it knows the holidays %j', (words: Record<number, number>, holidays) => {
  const found = holidaysIn((reg) => words[reg] ?? 0)
  expect(found.map(({ name, holds }) => `${name.split('.')[1]} ${holds ? 'on' : 'off'}`)).toEqual(holidays)
})
