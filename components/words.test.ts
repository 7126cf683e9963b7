/*
 * Gathers message keys from the raw sources and expects an English text for each. Dotted keys
 * count wherever they stand in single quotes, undotted ones just inside `t(...)` in Vue files,
 * conditional ones included.
 */
import { expect, test } from 'vitest'
import { hasText, setWords } from '../base/words.ts'
import english from './en_US.json'

const sources = import.meta.glob<string>(['./**/*.{ts,vue}', '!./**/*.test.ts'], {
  eager: true,
  import: 'default',
  query: '?raw',
})

test('what components say by themselves comes with them', () => {
  setWords(english)
  const said = Object.entries(sources).flatMap(([file, source]) => [
    ...source.matchAll(/'([a-z]+\.\w+)'/gi),
    ...(file.endsWith('.vue') ? source.matchAll(/\bt\((?:\w+ \? '(\w+)' : )?'(\w+)'/g) : []),
  ])
  const keys = new Set(said.flatMap(([, ...found]) => found.filter(Boolean)))
  expect([...keys].filter((key) => !hasText(key))).toEqual([])
})
