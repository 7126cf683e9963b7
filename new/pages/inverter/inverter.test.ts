/*
 * Checks which series the inverter's chart gets and when the basic page shows external versions.
 * Both are tested on plain data, with no page drawn and no request sent.
 */
import { expect, test } from 'vitest'
import type { Values } from '../../../components/displayTable.ts'
import { today } from '../../../components/period.ts'
import { seriesOf } from './curves.ts'
import { basic } from './tables.ts'

/**
 * Reduces the series to their keys, so that colours and units don't matter here.
 */
const keys = (dimension: 1 | 2, chosen: { code: string }[], inverter: Values) =>
  seriesOf(today(dimension), chosen, inverter).map(({ keyName }) => keyName)

test('the chart shows what there is, or what was chosen, and the usual bars for longer periods', () => {
  // An inverter that says nothing of battery or PV gets neither line.
  expect(keys(1, [], {})).toEqual(['loadPower', 'feedInPower'])
  expect(keys(1, [], { hasPv: true, hasBattery: true })).toEqual(['pvPower', 'loadPower', 'feedInPower', 'batPower1'])
  // A chosen curve replaces the whole set rather than joining it.
  expect(keys(1, [{ code: 'vpv1' }], {})).toEqual(['vpv1'])
  expect(keys(2, [{ code: 'vpv1' }], {})).toContain('pvYield')
})

test.each([
  [
    { deviceType: 13, armExternalVersion: '2.1', dspExternalVersion: '3.0' },
    ['armExternalVersion', 'dspExternalVersion'],
  ],
  [{ deviceType: 13, armExternalVersion: '2.1' }, []],
  [{ deviceType: 33, armExternalVersion: '2.1', dspExternalVersion: '3.0' }, []],
])('external versions of %o', (inverter, shown) => {
  // Sections without a `when` give undefined and drop out, which leaves just those with a
  // condition that holds.
  const sections = basic.sections.filter(({ when }) => when?.(inverter))
  expect(sections.flatMap(({ rows }) => rows.map(({ key }) => key))).toEqual(shown)
})
