import { expect, test, vi } from 'vitest'
import { cloudRegisters } from '../../../device/channels.ts'
import { cloudNames } from '../../../device/names.ts'
import { openDevice } from '../../../device/device.ts'
import { onSite } from '../../../device/facts.ts'
import { flatten, type Row, type Section, type Together, type ValueRow } from '../../../device/rows.ts'
import { fieldText, optionsOf } from '../../../device/values.ts'
import advanced from './advanced.ts'
import prennik from './advancedPrennik.ts'
import advancedPT from './advancedPT.ts'
import basic from './basic.ts'
import basicPT from './basicPT.ts'
import { names, order } from './protocol.ts'

/** A device that answers with these values at these positions. */
async function open(answer: Record<number, number>, older = false) {
  const list = Object.assign(
    Array.from({ length: 170 }, () => 0),
    answer,
  )
  const post = vi.fn(async (path: string, _body: Record<string, unknown>) =>
    path.endsWith('Init') ? { result: older ? JSON.stringify(list) : list } : { success: true },
  )
  const cloud = { post, device: { tokenId: 'T', sn: 'D', inverterSn: 'I', deviceType: 1 } }
  const device = openDevice(older ? cloudNames(cloud, order, names) : cloudRegisters(cloud, order))
  await device.read()
  return { device, written: () => post.mock.lastCall![1] }
}

const find = <R extends Row = ValueRow>(table: Section[], label: string) =>
  flatten(table).find((row) => 'label' in row && row.label === label && row.kind !== 'section') as R

/** Older devices give a value as it is shown and take it by name, newer ones keep it in a register. */
test.each([
  [0, 'UnderVoltage', 195.5, 1955, 200.5, { optType: 'VacMin', VacMinValue: 2005 }, '[{"reg":200,"val":2005}]'],
  [132, 'FixedQPower', -100, 65_436, -50, { optType: 'Qpower_set', bQpower_setValue: -50 }, '[{"reg":332,"val":-50}]'],
  [142, 'DRMFunction', 1, 1, 0, { subOption: 'DRMFunction', Value: 0 }, '[{"reg":119,"val":0}]'],
  [5, 'PvConnection', 2, 2, 1, { subOption: 'PvMode', Value: 0 }, '[{"reg":94,"val":1}]'],
  [4, 'SafetyCode', 24, 24, 0, { optType: 'Safety', SafetyValue: 0 }, '[{"reg":61,"val":0}]'],
])('position %i: %s', async (position, label, shown, word, value, named, registers) => {
  const older = await open({ [position]: shown }, true)
  const row = find(advanced, label)
  expect(row.place.read(older.device.image.at)).toBe(shown)
  await older.device.save(row, [[row, value]])
  expect(older.written()).toMatchObject({ ...named, deviceType: 1 })

  const newer = await open({ [position]: word })
  const twin = find(advancedPT, label)
  expect(twin.place.read(newer.device.image.at)).toBe(shown)
  await newer.device.save(twin, [[twin, value]])
  expect(newer.written()).toMatchObject({ optType: 'setReg', Data: registers })
})

test('the power factor goes out whole, whatever of it shows', async () => {
  const values = { 13: 0, 14: 0.8, 15: 0.9, 16: 0.92, 17: 1, 18: 0.5 }
  const older = await open(values, true)
  const group = flatten(advanced).find((row) => row.kind === 'together') as Together
  const [mode, first] = group.rows as [ValueRow, ValueRow]
  const given: [ValueRow, number][] = [
    [mode, 3],
    [first, 0.95],
  ]
  expect(await older.device.save(group, given)).toBe('done')
  const factors = { P1Value: 3, P2Value: 95, P3Value: 90, P4Value: 92, P5Value: 100, P6Value: 50 }
  expect(older.written()).toEqual({ optType: 'PowerFactor', tokenId: 'T', sn: 'D', inverterSn: 'I', ...factors })

  const newer = await open({ 13: 0, 14: 80, 15: 90, 16: 92, 17: 100, 18: 50 })
  await newer.device.save(group, given)
  const packed = [
    { reg: 24, val: 256 * 95 + 3 },
    { reg: 25, val: 256 * 92 + 90 },
    { reg: 26, val: 256 * 50 + 100 },
  ]
  expect(JSON.parse(newer.written().Data as string)).toEqual(packed)
})

const tables = { older: advanced, newer: advancedPT, prennik }

test.each([
  ['older', 7, [0, 1, 2, 3, 4, 5]],
  ['older', 19, [0, 1, 2, 3]],
  ['older', 32, [0, 1, 2, 3, 5]],
  ['older', 45, [0, 1, 2]],
  ['prennik', 45, [0, 1, 2, 3, 4, 5]],
  ['prennik', 36, [0, 1, 2, 3, 5]],
  ['newer', 45, [0, 1, 2, 3, 4, 5]],
] as const)('%s devices under grid standard %i control reactive power in the modes %j', (which, code, modes) => {
  const mode = find<ValueRow & { kind: 'choice' }>(tables[which], 'PowerFactorMode')
  const offered = optionsOf(mode, (reg) => (reg === 61 ? code : 0)).filter((option) => !option.disabled)
  expect(offered.map(({ code }) => code)).toEqual(modes)
})

test('the clock has its year in full on older devices, and counted from 2000 on newer ones', async () => {
  const row = flatten(basic).find((row) => row.kind === 'clock')!
  for (const year of [2024, 24]) {
    const { device } = await open({ 25: 9, 26: 7, 27: 5, 28: 3, 29: year }, year === 2024)
    expect(fieldText(row, row.place.read(device.image.at))).toBe('2024-03-05 07:09')
  }
})

test('who has a self test under which grid standard', async () => {
  const pages = { cloud: basic, local: basic, newer: basicPT }
  const found: Record<string, number[]> = {}
  for (const [name, sections] of Object.entries(pages)) {
    found[name] = []
    for (const standard of [0, 24, 49]) {
      const { device } = await open({ 4: standard })
      device.image.load([[onSite, Number(name === 'local')]])
      if (sections.filter(device.shows).length === 3) found[name].push(standard)
    }
  }
  expect(found).toEqual({ cloud: [], local: [24], newer: [24, 49] })
})
