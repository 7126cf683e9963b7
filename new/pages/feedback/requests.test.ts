/*
 * Checks which `platform` header each ticket request carries, with and without the commercial app
 * type in the address. Nothing is sent, as `request.post` is replaced.
 */
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import { request } from '../../shell/cloud.ts'
import { feedbackApi } from './requests.ts'

let post: MockInstance<typeof request.post>

// `void` matters: Vitest would call a returned function, which the spy is, as a cleanup.
beforeEach(() => void (post = vi.spyOn(request, 'post').mockResolvedValue({})))
afterEach(() => {
  post.mockRestore()
  vi.unstubAllGlobals()
})

// The platforms stand in the order of the calls below.
test.each([
  ['appType=4', [2, 2, 2, 2, undefined]],
  ['', [undefined, 1, undefined, 2, undefined]],
])('tickets opened with "%s" are for the platforms %s', async (query, platforms) => {
  vi.stubGlobal('location', { href: `http://127.0.0.1/#/?${query}` })
  await feedbackApi.createTicket({ title: 'a' })
  await feedbackApi.uploadImage({ file: new Blob(['picture']), note: null })
  await feedbackApi.getUserDevice({ pageNo: 1 })
  await feedbackApi.getUserDevice({ pageNo: 1 }, 1)
  await feedbackApi.getUserDevice({ pageNo: 1 }, 2, true)
  expect(post.mock.calls.map(([, , options]) => options?.headers?.platform)).toEqual(platforms)
  // The second call is the upload.
  const form = post.mock.calls[1]![1] as FormData
  expect([form.get('file'), form.get('note')]).toEqual([expect.any(Blob), ''])
})
