/*
 * Checks how a roof's grid is read from cloud records, edited, and written back, and how device
 * inputs are chained into a winding line. Most results are compared as short texts of panel name
 * and cell. The records count rows and columns from 0, the cells from 1.
 */
import { expect, test } from 'vitest'
import { addLine, cellOf, chained, nameOf, placePanel, planOf, removeLine, toCloud } from './plan.ts'

const record = (axisX: number, axisY: number, port: number) => ({
  axisX,
  axisY,
  port,
  deviceSn: 'AB-1',
  deviceType: 4,
})
const shown = (plan: ReturnType<typeof planOf>) => plan.panels.map((panel) => `${nameOf(panel)} ${cellOf(panel)}`)

test('a small roof gets room around it, and is saved as it came', () => {
  const plan = planOf({ rangeX: 5, rangeY: 3 }, [record(2, 4, 1), record(0, 1, 2)])
  // `rangeX` is the number of columns, so 5 grows to the minimum of 7, and the 3 rows grow to 4.
  expect([plan.rows, plan.columns]).toEqual([4, 7])
  expect(shown(plan)).toEqual(['AB-1-1 3-5', 'AB-1-2 1-2'])
  expect(toCloud(plan, '7')).toEqual({
    rangeX: 7,
    rangeY: 4,
    layoutList: [
      { ...record(2, 4, 1), siteId: '7' },
      { ...record(0, 1, 2), siteId: '7' },
    ],
  })
})

test('what lies beside the roof, or in the place of another panel, is free to be placed', () => {
  const strange = [record(9, 0, 1), record(-1, 0, 2), record(1, 1, 3), record(1, 1, 4), record(1, 2, 4)]
  // Port 4 comes twice and its later record wins, which leaves cell 2-2 to port 3. Sorting out
  // cells before names would lose port 3.
  expect(shown(planOf({}, strange))).toEqual(['AB-1-3 2-2', 'AB-1-4 2-3'])
})

test('a panel that is placed again moves', () => {
  const plan = planOf({}, [record(0, 0, 1), record(0, 1, 2)])
  expect(shown(placePanel(plan, { ...plan.panels[0]!, row: 3 }))).toEqual(['AB-1-2 1-2', 'AB-1-1 4-1'])
})

test('a row or column goes with its panels, and what lies behind moves up', () => {
  const plan = planOf({ rangeX: 9, rangeY: 6 }, [record(0, 0, 1), record(2, 5, 2), record(5, 8, 3)])
  // Counting from 0, row 2 takes port 2 with it, and port 3 moves from row 5 to 4, shown as 5-9.
  // The plan itself stays unchanged for the next calls.
  expect(shown(removeLine(plan, 'rows', 2))).toEqual(['AB-1-1 1-1', 'AB-1-3 5-9'])
  expect(shown(removeLine(plan, 'columns', 1))).toEqual(['AB-1-1 1-1', 'AB-1-2 3-5', 'AB-1-3 6-8'])
  expect(shown(removeLine(plan, 'rows'))).toEqual(['AB-1-1 1-1', 'AB-1-2 3-6'])
  expect(shown(addLine(plan, 'rows'))).toEqual(shown(plan))
})

test('inputs of one device are linked, also where the line turns', () => {
  const device = (deviceSn: string, ports: number) =>
    Array.from({ length: ports }, (_, n) => ({ deviceSn, port: n + 1, deviceType: 4, useStatus: 0 }))
  const list = chained([device('A', 3), device('B', 4), device('C', 1)])
  const places = list.map(({ deviceSn, port, link, line, column }) => `${deviceSn}${port} ${line}.${column} ${link}`)
  // With five to a line, B2 ends the first and links down to B3, which starts the second at column
  // 5. The last input of a device has no link, even with another device behind it.
  expect(places).toEqual([
    'A1 1.1 right',
    'A2 1.2 right',
    'A3 1.3 undefined',
    'B1 1.4 right',
    'B2 1.5 down',
    'B3 2.5 left',
    'B4 2.4 undefined',
    'C1 2.3 undefined',
  ])
})
