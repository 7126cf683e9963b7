/*
 * Checks which addresses `trusted` lets through when they are resolved against a given page.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { trusted } from './outside.ts'

afterEach(() => vi.unstubAllGlobals())

// In the fifth row the text before @ is a user name, so the host is foreign.example.
test.each([
  ['https://app.example', '/page?a=1', 'https://app.example/page?a=1'],
  ['https://app.example', 'http://app.example/page', undefined],
  ['http://app.example', 'https://app.example/page', 'https://app.example/page'],
  ['https://app.example', '//foreign.example/page', undefined],
  ['https://app.example', 'https://app.example@foreign.example', undefined],
  ['https://app.example', 'javascript:alert(1)//app.example', undefined],
])('from %s to %s', (page, address, opened) => {
  vi.stubGlobal('location', new URL(page))
  expect(trusted(address)?.href).toBe(opened)
})
