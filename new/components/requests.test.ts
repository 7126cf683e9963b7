/*
 * Checks the bodies that the dictionary and site requests pass to `request.post`, which is mocked
 * so that nothing leaves the test.
 */
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import { request } from '../shell/cloud.ts'
import { getDictByCodes, getDictionary, getSiteList } from './requests.ts'

let post: MockInstance<typeof request.post>

beforeEach(() => {
  post = vi.spyOn(request, 'post').mockResolvedValue({})
  // The language sits behind the `#` here, so it has to be found in that part of the address too.
  vi.stubGlobal('location', { href: 'http://127.0.0.1/#/?lang=de_DE' })
})
afterEach(() => {
  post.mockRestore()
  vi.unstubAllGlobals()
})

test('dictionaries are asked for in the language of the page unless the caller says another', async () => {
  await getDictByCodes(['A', 'B'])
  await getDictionary({ dictCode: 'UPGRADE_TASK_TYPE', lang: 'en_US' })
  await getSiteList()
  // Two codes travel as one text, 'A,B'. The site list names no language, so none is added to it.
  expect(post.mock.calls.map(([, body]) => body)).toEqual([
    { lang: 'de_DE', dictCode: 'A,B' },
    { lang: 'en_US', dictCode: 'UPGRADE_TASK_TYPE' },
    { pageNo: 1, pageSize: 99999 },
  ])
})
