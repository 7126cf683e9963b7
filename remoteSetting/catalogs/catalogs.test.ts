import { expect, test } from 'vitest'
import { hasText, setWords } from '../../base/words.ts'
import { flatten } from '../../device/rows.ts'
import { lines, tablesOf } from '../shell/lines.ts'
import english from './en_US.json'
import { keysOf } from './keys.ts'

test('every text that a page of a line can show is in the English catalog', async () => {
  setWords(english)
  const pages = lines.flatMap((line) => Object.values(line.pages)).filter((page) => page !== null)
  const loads = lines.flatMap(tablesOf).map(({ rows }) => rows)
  const tables = await Promise.all(loads.map(async (rows) => (await rows()).default))
  const keys = [...pages.map(({ title }) => title), ...tables.flatMap(flatten).flatMap(keysOf)]
  expect([...new Set(keys)].filter((key) => !hasText(key))).toEqual([])
})

const sources = import.meta.glob<string>(
  ['../{shell,components,pages,workmode}/*.{ts,vue}', '../../device/*.{ts,vue}'],
  {
    eager: true,
    import: 'default',
    query: '?raw',
  },
)

test('every text that the code asks for is in the English catalog', () => {
  setWords(english)
  const asked = Object.values(sources).flatMap((source) => [...source.matchAll(/\bt\('([^']+)'/g)])
  expect([...new Set(asked.map(([, key]) => key!))].filter((key) => !hasText(key))).toEqual([])
})
