import { expect, test } from 'vitest'
import { numberingOf, settled } from '../../../../device/settled.ts'
import { lineOf, protocolOf } from '../../../shell/lines.ts'
import meter from './meter.ts'

test.each([
  ['Hybrid G3', 3, undefined],
  ['Belko 20K-30K', 6, undefined],
  ['Boost Air Mini, which keeps its start and stop there', 4, true],
  ['Belko Gresh, which keeps other functions there', 7, true],
])('a meter shows only where the inverter keeps it: %s', async (_, type, isLost) => {
  const { order } = await protocolOf(lineOf(type)!)
  const [inUse, address] = settled(meter, {}, numberingOf(meter, {}, order).lost).flatMap(({ rows }) => rows)
  expect([inUse!.assumed, address!.assumed]).toEqual([isLost, isLost])
})
