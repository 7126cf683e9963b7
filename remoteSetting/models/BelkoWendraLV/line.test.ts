/*
 * Checks the rows of this line against a fake cloud, with no server. One table saves a single row
 * and compares the exact data posted; the other sets grid, battery and mode and compares the
 * registers of the rows that show.
 */
import { expect, test, vi } from 'vitest'
import { cloudRegisters } from '../../../device/channels.ts'
import { openDevice } from '../../../device/device.ts'
import { registersIn } from '../../../device/places.ts'
import { flatten, type Row, type ValueRow } from '../../../device/rows.ts'
import advanced from './advanced.ts'
import hub from './hub.ts'
import workMode from './workMode.ts'

/** A device that answers with these words; the first stands for register 0. */
async function open(words: Record<number, number>) {
  // The keys are indexes: { 76: 20640 } replaces item 76 and leaves the other 299 at 0.
  const list = Object.assign(
    Array.from({ length: 300 }, () => 0),
    words,
  )
  // A path that ends in "Init" gets the whole list of registers, and any other counts as a
  // successful write.
  const post = vi.fn(async (path: string, _body: Record<string, unknown>) =>
    path.endsWith('Init') ? { result: list } : { success: true },
  )
  // What was written is taken from the latest request, so ask for it right after the save.
  const device = openDevice(cloudRegisters({ post, device: { tokenId: '', sn: '', inverterSn: '' } }, 0))
  await device.read()
  return { device, written: () => post.mock.lastCall![1].Data }
}

/** Rows that share a register keep each other's half. */
const tables = { advanced, hub }
// The first three change a low byte: 256 * 50 + 40 = 12840 becomes 12845. 5009 W is cut to 500
// tens. 7:30 is given as 450 minutes and stored with the minutes in the high byte, 256 * 30 + 7 =
// 7687.
test.each<[keyof typeof tables, string, Record<number, number>, number, string]>([
  ['advanced', 'LimitActivePowerEn', { 76: 256 * 80 + 160 }, 161, '[{"reg":76,"val":20641}]'],
  ['advanced', 'Switch_On_Voltage', { 179: 256 * 50 + 40 }, 45, '[{"reg":179,"val":12845}]'],
  ['advanced', 'Charge_Period2', { 183: 256 * 7 + 160 }, 161, '[{"reg":183,"val":1953}]'],
  ['advanced', 'PFValue', {}, -0.85, '[{"reg":78,"val":-85}]'],
  ['advanced', 'PelmoHybridG2.UserValue', {}, 5009, '[{"reg":77,"val":500}]'],
  ['hub', 'Charge_Start_Time_V1', {}, 7 * 60 + 30, '[{"reg":105,"val":7687}]'],
])('%s: %s over %j set to %s is written as %s', async (page, label, words, value, data) => {
  const { device, written } = await open(words)
  const row = flatten(tables[page]).find((row) => 'label' in row && row.label === label) as ValueRow
  expect(await device.save(row, [[row, value]])).toBe('done')
  expect(written()).toBe(data)
})

/**
 * offGrid and volts are both 160 but belong to different registers, 201 and 91.
 */
const onGrid = 161
const offGrid = 160
const volts = 160
const percent = 161

/** What shows beside the work mode itself, by its registers. */
test.each([
  [onGrid, volts, 160, [142, 143, 145]],
  [onGrid, percent, 160, [141, 143, 144]],
  [onGrid, 0, 160, []],
  [onGrid, percent, 161, [146, 148]],
  [onGrid, volts, 162, [140]],
  [offGrid, volts, 160, []],
  [offGrid, volts, 177, [101, 102, 202]],
  [offGrid, percent, 178, [205, 206]],
  [offGrid, percent, 179, [105, 106, 107, 108, 109, 110, 111, 112, 113, 114, 115, 116, 117, 118, 119, 121]],
])('country %i, battery %i, mode %i', async (country, battery, mode, registers) => {
  // Register 143 is on in every case, so the rows that depend on charging from the grid can show.
  const { device } = await open({ 201: country, 91: battery, 71: mode, 143: 161 })
  // Sections are filtered before their rows are looked at, so a hidden section hides all it holds.
  const shown = (rows: Row[]): number[] =>
    rows.filter(device.shows).flatMap((row) => {
      if (row.kind === 'section') return shown(row.rows)
      return 'place' in row ? registersIn(row.place) : []
    })
  const always = country === onGrid ? [71, 150, 151, 152, 153, 154] : [71]
  // Without a comparison the sort would go by text and put 101 before 71.
  expect(shown(workMode).sort((a, b) => a - b)).toEqual([...always, ...registers].sort((a, b) => a - b))
})
