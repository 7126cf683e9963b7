import { expect, test } from 'vitest'
import { pile, power } from '../../accessories/charger/facts.ts'
import { flatten, type ChoiceRow, type NumberRow, type SlotsRow } from '../../device/rows.ts'
import { optionsOf, rangeOf } from '../../device/values.ts'
import { firstFamily, secondFamily } from './chargerTables.ts'

const rowsOf = ({ settings }: ReturnType<typeof firstFamily>) => flatten(settings)

test.each([
  [7, 3, 32, [6, 10, 16, 20, 25]],
  [7.6, 5, 32, [6, 10, 16, 20, 25]],
  [4.6, 3, 20, [6, 10, 16]],
  [6, 3, 30, [6, 10, 16, 20, 25]],
  [11, 3, 16, [6, 10]],
  [9.6, 3, 40, [6, 10, 16, 20, 25]],
  [9.6, 5, 40, [6, 10, 16, 20, 25, 32]],
  [11.5, 5, 48, [6, 10, 16, 20, 25, 32, 40]],
  [3.7, 3, 16, [6, 10]],
  [undefined, undefined, 16, [6, 10]],
])('a charger of %s kW, kind %s, charges with up to %s A', (kW, kind, most, eco) => {
  const at = (fact: number) => ({ [power]: kW, [pile]: kind })[fact]
  const rows = rowsOf(secondFamily())
  const named = (label: string) => rows.find((row) => 'label' in row && row.label === label)
  expect(rangeOf(named('=FAST') as NumberRow, at).spans).toEqual([[6, most]])
  expect(optionsOf(named('=ECO') as ChoiceRow, at).map(({ code }) => code)).toEqual(eco)
})

test('each family keeps its charging plan in registers of its own', () => {
  const plans = [firstFamily(), secondFamily()].map((family) => {
    const { slots } = rowsOf(family).find((row): row is SlotsRow => row.kind === 'slots')!
    return [slots.words(0), slots.words(3), slots.counter]
  })
  expect(plans).toEqual([
    [[84, 85, 86, 87], [96, 97, 98, 99], 100],
    [[79, 80, 81, 82], [91, 92, 93, 94], undefined],
  ])
})
