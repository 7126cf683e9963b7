/*
 * Checks that the micro inverter pages have English words for what they show, and that no catalog
 * has a key that English lacks. Keys come from the rows of all models and from the page sources,
 * which are searched as plain text.
 */
import { expect, test } from 'vitest'
import { addWords, hasText, setWords } from '../../../base/words.ts'
import components from '../../../components/en_US.json'
import device from '../../../device/en_US.json'
import { flatten } from '../../../device/rows.ts'
import { keysOf } from '../../catalogs/keys.ts'
import { models } from '../models.ts'
import english from './en_US.json'

const sources = import.meta.glob<string>(
  [
    '../{*,pages/*,components/*}.{ts,vue}',
    '../../../device/*.{ts,vue}',
    '../../components/RefreshButton.vue',
    '../../shell/{selfTest,album}.ts',
  ],
  { eager: true, import: 'default', query: '?raw' },
)

test('every text that these pages can show has English words', async () => {
  setWords(english)
  for (const shared of [components, device]) addWords(shared)
  const known = await Promise.all(Object.values(models).map((load) => load()))
  const rows = known.flatMap(({ base, advanced, super: top }) => flatten([...base, ...advanced, ...top]))
  const asked = Object.values(sources).flatMap((source) => [...source.matchAll(/\bt\('([^']+)'/g)])
  // Finds both keys of a choice: `t(on ? 'Start' : 'Stop')` gives `Start` and `Stop`. The
  // condition may contain one pair of parentheses.
  const either = Object.values(sources).flatMap((source) => [
    ...source.matchAll(/\bt\([^()]*(?:\([^()]*\))?[^()]* \? '(\w+)' : '(\w+)'\)/g),
  ])
  const reasons = [...sources['../../../device/micro.ts']!.matchAll(/^ {2}\d+: '(\w+)'/gm)]
  const titles = [...sources['../routes.ts']!.matchAll(/'(\w+)', '\w+'\),/g)]
  // A pattern that no longer fits the code would find nothing, and the test would pass without
  // checking those keys.
  for (const found of [reasons, titles, either]) expect(found, 'is written otherwise than searched for').not.toEqual([])
  const keys = [...rows.flatMap(keysOf), ...[...asked, ...reasons, ...titles, ...either].flatMap(([, ...keys]) => keys)]
  expect([...new Set(keys)].filter((key) => !hasText(key))).toEqual([])
})

test('no language has words for what English does not know', () => {
  const catalogs = import.meta.glob<Record<string, string>>('./*.json', { eager: true, import: 'default' })
  // `toMatchObject` allows English to have more keys, so a catalog may lack some here but not add
  // any.
  for (const texts of Object.values(catalogs)) expect(english).toMatchObject(keysAsIn(texts))
})
const keysAsIn = (texts: Record<string, string>) =>
  Object.fromEntries(Object.keys(texts).map((key) => [key, expect.any(String)]))
