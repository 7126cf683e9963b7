/*
 * Checks how raw topology records become the tree on screen, and the helpers for cabinets, packs
 * and cells. Most expectations compare translated names, so the English catalog has to be loaded
 * before the tests run.
 */
import { beforeAll, expect, test } from 'vitest'
import { setWords } from '../../../../base/words.ts'
import english from '../../../catalogs/en.json'
import { cellPacks, packOf, packsAbove } from './packs.ts'
import { cabinetTree, environmentOf, newest, treeOf } from './tree.ts'

beforeAll(() => setWords(english))

const charger = (name: string) => ({ data: { deviceType: 4, name } })

test('a group of chargers is one device, with its members behind it', () => {
  // A null value is known to exist but has no reading, so it shows as "--"; a key left out would
  // give no entry.
  const group = { data: { deviceType: -4, values: { power: null } }, children: ['1', '2', '3'].map(charger) }
  // The second child has neither data nor children, so it is dropped. The root is not clickable
  // even though its record says so.
  const root = treeOf({ data: { deviceType: 100, clickable: true }, children: [group, { data: {} }] })
  expect(root).toMatchObject({ name: 'EMS', clickable: false })
  expect(root.children).toHaveLength(1)
  expect(root.children[0]).toMatchObject({
    name: 'EV charger (3)',
    clickable: false,
    values: [{ value: '--', unit: 'kW' }],
    children: [],
  })
  // The members moved from `children` to nextClickTree, which is why the node itself has no
  // children.
  const behind = root.children[0]!.device!
  expect(behind.nextClickTree).toHaveLength(3)
  // Opening the group passes its members as children again. The nextClickTree already set keeps
  // them from being folded a second time, which would leave an empty page.
  expect(treeOf({ data: behind, children: behind.nextClickTree }).children).toHaveLength(3)
})

test('an opened device goes on with the tree, unless another one is called the same', () => {
  const cabinet = (sn: string, soc: number) => ({ data: { deviceType: 6, sn, values: { soc } } })
  const tree = (...children: ReturnType<typeof cabinet>[]) => [treeOf({ data: { deviceType: 100 }, children })]
  const opened = cabinet('C2', 40).data
  // Type, serial number and name identify a device, so only the second cabinet matches and its
  // newer reading of 41 replaces 40.
  expect(newest(opened, tree(cabinet('C1', 60), cabinet('C2', 41)))).toMatchObject({ sn: 'C2', values: { soc: 41 } })
  // Two matches are ambiguous, so the very same object comes back.
  expect(newest(opened, tree(cabinet('C2', 60), cabinet('C2', 41)))).toBe(opened)
})

test('a device says what it knows; one without data only leads to its children', () => {
  const { children } = treeOf({
    data: { deviceType: 100 },
    children: [
      { data: { deviceType: 3, name: 'Old' }, properties: { name: 'Grid meter', values: { meterPower: 4.2, soc: 3 } } },
      { children: [{ data: { deviceType: 6, clickable: false } }, { data: { deviceType: 6 } }] },
      { data: { deviceType: 4, values: { gunPower2: 7 } } },
    ],
  })
  // The name comes from `properties`, the type still from `data`. The soc is dropped because
  // meters list only meterPower.
  expect(children[0]).toMatchObject({ name: 'Grid meter', values: [{ value: 4.2, unit: 'kW' }] })
  expect(children[1]!.device).toBeUndefined()
  // An explicit false wins over the rack's default, which is to open.
  expect(children[1]!.children.map(({ clickable }) => clickable)).toEqual([false, true])
  expect(children[2]!.values).toEqual([{ value: 7, unit: 'kW[Connector 2]' }])
})

test('a cabinet has its own devices, and what keeps it safe', () => {
  // A fire status of 4 wraps to 1 (4 % 3), which reads as normal; the air status 2 reads as
  // alarming.
  const cabinet = { deviceType: 6, registerNo: 'R1', fireAlarm: 4, air: { alarm: 2, temp: 21 } }
  const { children } = treeOf(
    cabinetTree(cabinet, {
      pcs: { deviceModel: 3, pcsName: 'PCS', activePower: 5 },
      meter: { deviceModel: null },
      cluster: [{}, {}],
    }),
  )
  // The meter is left out because its deviceModel is null. Clusters without a name are numbered
  // from 01.
  expect(children.map(({ name }) => name)).toEqual(['PCS', 'Battery 01', 'Battery 02'])
  expect(children.every(({ device }) => device!.registerNo === 'R1')).toBe(true)
  const environment = environmentOf(cabinet)
  expect(environment.map(({ state }) => state.name)).toEqual(['runState.normal', 'runState.alarming'])
  expect(environment[1]!.rows.map(({ value }) => value)).toEqual(['21 ℃', '-- %RH'])
  expect(environmentOf({ fireAlarm: null })).toEqual([])
})

test('packs and their cells', () => {
  // "0" and "-1" both end up as number 0 and so have no label; "07" is read as 7 and padded again.
  const packs = ['0', '-1', '3', '07'].map((code) => packOf({ code }))
  expect(packs.map(({ label }) => label)).toEqual(['', '', '03', '07'])
  // An unknown run state counts as normal, and an alarm shows only while the pack runs.
  const states = [{ runState: null }, { runState: 0, alarmState: 0 }, { runState: 1, alarmState: 1 }, { runState: 1 }]
  expect(states.map((state) => packOf({ code: '1', ...state }).state)).toEqual(['normal', 'off', 'alarm', 'normal'])
  expect([packsAbove({ refrigerationType: 161 }), packsAbove({})]).toEqual([16, 8])

  const cell = (cellNo: string, cellVoltage: number, cellTemp: number) => ({ cellNo, cellVoltage, cellTemp })
  // "1-11" ends in "11", not "-1", so it stays in the first pack; "2-1" starts the second.
  const found = cellPacks([cell('1-1', 3.2, -4), cell('1-11', 3.3, -2), cell('2-1', 3.1, 20)])
  expect(found.map(({ list, maxV, maxT }) => [list.length, maxV, maxT])).toEqual([
    [2, 3.3, 0],
    [1, 3.1, 20],
  ])
})
