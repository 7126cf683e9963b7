/*
 * Checks how `defined` merges the cloud's definitions into number rows: fully, in part, and not at
 * all.
 */
import { expect, test } from 'vitest'
import { number, type NumberRow } from '../../device/rows.ts'
import { defined, type Definition } from './definitions.ts'

test('a cloud can say how a value is shown, and within which limits', () => {
  const rows = [
    number('', 120, '-60.00 ~ 60.00 %'),
    number('', 116, '0.0 ~ 100.0 %'),
    { ...number('', 117, '0 ~ 9 V'), assumed: true as const },
  ]
  const entries: Definition[] = [
    { settingNum: 120, accuracy: 0.1, min: -436, max: 436, unit: '-' },
    { settingNum: 116, unit: 's' },
    { settingNum: 117, accuracy: 0.01 },
  ]
  const [first, second, third] = defined(
    rows,
    new Map(entries.map((entry) => [entry.settingNum, entry])),
  ) as NumberRow[]
  // The accuracy 0.1 turns the raw limit -436 into -43.6, and writing turns it back. The unit `-`
  // stands for none.
  expect([first!.range, first!.place.write(-43.6, () => 0)]).toMatchObject([
    { text: '-43.6 ~ 43.6', unit: '' },
    [{ val: -436 }],
  ])
  // Without an accuracy or limits from the cloud, the row keeps its own.
  expect(second!.range).toMatchObject({ text: '0.0 ~ 100.0', unit: 's', scale: 10 })
  expect(third).toEqual(rows[2])
})
