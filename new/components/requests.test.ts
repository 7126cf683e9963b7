import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import { request } from '../shell/request.ts'
import { feedbackApi, getDictByCodes, getDictionary, getSiteList } from './requests.ts'

const open = (query: string) => vi.stubGlobal('location', { href: `http://127.0.0.1/#/?lang=de_DE&${query}` })
let post: MockInstance<typeof request.post>

beforeEach(() => {
  post = vi.spyOn(request, 'post').mockResolvedValue({})
  open('')
})
afterEach(() => {
  post.mockRestore()
  vi.unstubAllGlobals()
})

test('dictionaries are asked for in the language of the page unless the caller says another', async () => {
  await getDictByCodes()
  await getDictByCodes(['A', 'B'])
  await getDictionary({ dictCode: 'UPGRADE_TASK_TYPE', lang: 'en_US' })
  await getSiteList()
  expect(post.mock.calls.map(([, body]) => body)).toEqual([
    { lang: 'de_DE', dictCode: '' },
    { lang: 'de_DE', dictCode: 'A,B' },
    { lang: 'en_US', dictCode: 'UPGRADE_TASK_TYPE' },
    { pageNo: 1, pageSize: 99999 },
  ])
})

test.each([
  ['appType=4', [2, 2, 2, 2, undefined]],
  ['', [undefined, 1, undefined, 2, undefined]],
])('tickets opened with "%s" are for the platforms %s', async (query, platforms) => {
  open(query)
  await feedbackApi.createTicket({ title: 'a' })
  await feedbackApi.uploadImage({ file: new Blob(['picture']), note: null })
  await feedbackApi.getUserDevice({ pageNo: 1 })
  await feedbackApi.getUserDevice({ pageNo: 1 }, 1)
  await feedbackApi.getUserDevice({ pageNo: 1 }, 2, true)
  expect(post.mock.calls.map(([, , options]) => options?.headers?.platform)).toEqual(platforms)
  const form = post.mock.calls[1]![1] as FormData
  expect([form.get('file'), form.get('note')]).toEqual([expect.any(Blob), ''])
})
