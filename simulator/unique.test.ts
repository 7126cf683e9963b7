/*
 * Looks for names that are used twice across separate files, where no single file would show the
 * clash.
 */
import { expect, test } from 'vitest'
import type { RouteRecordRaw } from 'vue-router'

/**
 * Gives each repeat after the first: a, b, a gives a.
 */
const twice = (list: string[]) => list.filter((one, index) => list.indexOf(one) !== index)
const answers = import.meta.glob<object>('./cloud/*.ts', { eager: true, import: 'default' })
const operations = import.meta.glob<object>('./devices/operations/*.ts', { eager: true, import: 'default' })
const routes = import.meta.glob<RouteRecordRaw[]>('../new/{shell,pages/*}/routes.ts', {
  eager: true,
  import: 'default',
})
const catalogs = import.meta.glob<string>('../{new,old}/catalogs/en*.json', {
  eager: true,
  query: '?raw',
  import: 'default',
})

// Of two texts with the same key only the later one would be used.
test.each(Object.entries(catalogs))('no text of %s stands there twice', (_, catalog) => {
  // Reads the raw text, as parsing would already have dropped the repeated key. Only keys indented
  // by exactly two spaces count.
  expect(twice([...catalog.matchAll(/^ {2}"(.+?)":/gm)].map(([, key]) => key!))).toEqual([])
})

test('each call and each operation has one answer, each page its own name and path', () => {
  const pages = Object.values(routes).flat()
  expect(twice(Object.values(answers).flatMap(Object.keys))).toEqual([])
  expect(twice(Object.values(operations).flatMap(Object.keys))).toEqual([])
  expect(twice(pages.map(({ path }) => path))).toEqual([])
  // Routes without a name are left out, or two of them would count as a repeat.
  expect(twice(pages.map(({ name }) => String(name ?? '')).filter(Boolean))).toEqual([])
})
