import { expect, test } from 'vitest'
import { hasText, setWords } from '../../base/words.ts'
import { flatten, type Label, type Row } from '../../device/rows.ts'
import { lines } from '../shell/lines.ts'
import english from './en_US.json'

const keyOf = (label: Label | undefined): string =>
  label === undefined ? '' : typeof label === 'string' ? label : keyOf(label[0])

/** What a row can say: its label, and the options of a choice, whatever the device holds. */
function keysOf(row: Row) {
  const options = row.kind === 'choice' ? row.options : undefined
  const lists = typeof options === 'function' ? [0, 1, 2, 5, 255, 0xffff].map((word) => options(() => word)) : [options]
  return [keyOf('label' in row ? row.label : undefined), ...lists.flatMap((list) => Object.keys(list ?? {}))].filter(
    (key) => key && key[0] !== '=',
  )
}

test('every text that a page of a line can show is in the English catalog', async () => {
  setWords(english)
  const pages = lines.flatMap((line) => Object.values(line.pages)).filter((page) => page !== null)
  const loads = [...pages.map(({ rows }) => rows), ...lines.flatMap(({ workMode = [] }) => workMode)]
  const tables = await Promise.all(loads.map(async (rows) => (await rows()).default))
  const keys = [...pages.map(({ title }) => title), ...tables.flatMap(flatten).flatMap(keysOf)]
  expect([...new Set(keys)].filter((key) => !hasText(key))).toEqual([])
})

const sources = import.meta.glob<string>(['../{shell,pages,workmode}/*.{ts,vue}', '../../device/*.{ts,vue}'], {
  eager: true,
  import: 'default',
  query: '?raw',
})

test('every text that the code asks for is in the English catalog', () => {
  setWords(english)
  const asked = Object.values(sources).flatMap((source) => [...source.matchAll(/\bt\('([^']+)'/g)])
  expect([...new Set(asked.map(([, key]) => key!))].filter((key) => !hasText(key))).toEqual([])
})
