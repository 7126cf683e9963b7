/*
 * Checks how `cloud` builds a request and judges the reply. A stubbed `fetch` records the path and
 * the decoded body in `sent`, and returns whatever `answer` was told to give. Each test sets that
 * reply first, then looks at the result or at the text of the rejection.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Told } from '../../base/told.ts'
import { setWords } from '../../base/words.ts'
import { cloud } from './requests.ts'

let sent: string
const answer = vi.fn<() => Response>()
beforeEach(() => {
  localStorage.clear()
  localStorage.setItem('tokenId', 't')
  setWords({ apiErrorMessages: 'Failed', busy: 'Busy', other: 'Not saved' })
  vi.stubGlobal('fetch', async (address: string, { body }: { body: unknown }) => {
    sent = `${new URL(address).pathname} ${decodeURIComponent(String(body))}`
    return answer()
  })
})
afterEach(() => vi.unstubAllGlobals())

const fails = { 2: 'busy', other: 'other' }
/**
 * `userId` is never stored here, so the first test sees it sent as an empty field.
 */
const save = cloud<unknown, object>('/roof/save', { stored: ['tokenId', 'userId'], fails })
const quiet = { quiet: true }

test('a call says who asks, brings lists as text, and leaves empty what the cloud has sent as null', async () => {
  answer.mockReturnValue(Response.json({ success: true }))
  await save({ name: 'Barn', note: null, panels: [{ port: 1 }] }, quiet)
  expect(sent).toBe('/app_api/roof/save tokenId=t&userId=&name=Barn&note=&panels=[{"port":1}]')
})

// The result is found by its key, not its value, so a null `result` stays null. A reply with
// neither `result` nor `data` is itself the answer, and one without `success` or `code` counts as
// code 0.
test.each([
  [{ success: true, result: [7] }, [7]],
  [{ success: true, result: null }, null],
  [{ code: 200, data: 'id' }, 'id'],
  [{ code: '0', result: 7 }, 7],
  [{ code: 0 }, { code: 0 }],
  [
    { total: 0, rows: [] },
    { total: 0, rows: [] },
  ],
  [[{ id: 1 }], [{ id: 1 }]],
])('%j has %j to say', async (reply, said) => {
  answer.mockReturnValue(Response.json(reply))
  expect(await save({}, quiet)).toEqual(said)
})

test('a row can ask for the reply as it came', async () => {
  answer.mockReturnValue(Response.json({ success: false, message: 'Locked' }))
  expect(await cloud('/rsd/setting', { whole: true })({}, quiet)).toEqual({ success: false, message: 'Locked' })
})

// Without `named`, an empty object would be rejected as no answer.
test('a list by names may be empty', async () => {
  answer.mockReturnValue(Response.json({}))
  expect(await cloud('/commonSetting/getAnalModels', { named: true })({}, quiet)).toEqual({})
})

test('where a service has one code for success, no other reply is one', async () => {
  // The code is compared as text, so "200" matches 200. An explicit `success: false` still fails
  // beside the right code.
  const add = cloud('/template/add', { done: 200 })
  answer.mockReturnValue(Response.json({ code: '200', data: 'id' }))
  expect(await add({}, quiet)).toBe('id')
  for (const reply of [{ code: 0 }, { code: 6 }, { success: true }, { success: false, code: 200 }, {}]) {
    answer.mockReturnValue(Response.json(reply))
    await expect(add({}, quiet)).rejects.toThrow('Failed')
  }
})

// A code listed in `fails` wins even over `success: true`. Code 500 isn't listed and falls to
// `other`, but an empty reply never gets that far and has the general message.
test.each([
  ['a code that the row knows', Response.json({ success: false, code: 2 }), 'Busy'],
  ['the same beside a yes', Response.json({ success: true, code: 2 }), 'Busy'],
  ['another code', Response.json({ code: 500 }), 'Not saved'],
  ['no answer', new Response('', { status: 502 }), 'Failed'],
  ['an empty one', Response.json(null), 'Failed'],
  ['one that says neither yes nor no', Response.json({}), 'Failed'],
])('%s is a failure that was told', async (_, reply, text) => {
  answer.mockReturnValue(reply)
  await expect(save({}, quiet)).rejects.toEqual(new Told(text))
})
