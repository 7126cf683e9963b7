/*
 * Checks how a meter's values are written, from the reply through `measured` to a finished line of
 * a table.
 */
import { beforeAll, expect, test } from 'vitest'
import { setWords } from '../../../base/words.ts'
import { linesOf, type Sent } from '../../../components/displayTable.ts'
import english from '../../catalogs/en.json'
import { measured } from './tables.ts'

beforeAll(() => setWords(english))

// Power below a kilowatt loses its decimals, and above it changes to kW. Energy keeps its unit, as
// only W and kW are converted.
test.each([
  ['pfmap', 0.987, '', '0.987'],
  ['umap', 230.06, 'V', '230.1 V'],
  ['pmap', 123.4, 'W', '123 W'],
  ['pmap', -1234.567, 'W', '-1.23 kW'],
  ['yieldMap', '4321.5', 'kWh', '4\u202f321.50 kWh'],
])('of %s, %s %s is written %s', (map, value, unit, shown) => {
  const row: Sent = { name: 'L1', value, unit }
  // Maps that are absent give no rows and are filtered out, so the one table left is that of the
  // map under test.
  const [table] = measured({ meterLoop: 0, [map]: [[row]] }).flatMap(({ circuits }) => circuits)
  const [line] = linesOf(table!.rows, table!.values)
  expect(`${line!.value} ${line!.unit}`.trim()).toBe(shown)
})
