/*
 * Runs the request layer against a fake `fetch`, which records what goes out and answers from a
 * queue. Storage, location and timers are set afresh before each test, as the cipher version,
 * token and server are read from them. The tests go from the enciphered exchange through failures,
 * files and repeated changes to the table rows and address helpers.
 */
import { createDecipheriv } from 'node:crypto'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setWords } from '../../base/words.ts'
import { getQueryString } from './address.ts'
import { mergeQuery } from './guards.ts'
import './message.ts'
import { request } from './cloud.ts'
import { post, upload } from './calls.ts'
import { sessionToken } from './session.ts'

/**
 * Deciphers with Node's own crypto rather than the app's code, so a mistake made alike in both
 * directions there can't hide. Key and vector must equal those in the settings.
 */
function read(data: string) {
  const cipher = createDecipheriv('aes-128-cbc', 'Qm4rT8wZ!kP2vN7c', 'Lx9&dF3hJ6sW1bR5')
  return cipher.update(data, 'base64', 'utf8') + cipher.final('utf8')
}

/**
 * Answers are taken from the front, one for each request. Once the queue is empty, a plain success
 * with 'done' is given.
 */
let replies: ((url: string, init: RequestInit) => Promise<Response> | Response)[]
const sent: { url: URL; headers: Headers; body: unknown }[] = []
const reply = (body: unknown, headers = {}) => Response.json(body, { headers })

beforeEach(() => {
  vi.useFakeTimers()
  setWords({ apiErrorMessages: 'Try again' })
  sent.length = 0
  replies = []
  localStorage.clear()
  // The cipher module stores this only while loading, and `clear` has just removed it. Without it
  // requests would go out in the clear.
  localStorage.setItem('CV', '1')
  localStorage.setItem('ACTIVE_LANGS', 'en_US')
  // There is no `search`, and the parameters stand behind the route. Tests move to another address
  // by changing `href`.
  const view = { href: 'http://127.0.0.1/#/page?apiHost=https%3A%2F%2Fcloud.example&token=t1&siteId=7' }
  vi.stubGlobal('location', view)
  vi.stubGlobal('window', globalThis)
  const pen = { fillRect() {}, fillText() {} }
  // Gives a constant device id: the expected '30313233' is the hex form of the characters 0123.
  const picture = `data:image/png;base64,${btoa('0123456789abcdef'.repeat(2))}`
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => pen, toDataURL: () => picture }) })
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    sent.push({ url: new URL(url), headers: init.headers as Headers, body: init.body })
    return (replies.shift() ?? (() => reply({ success: true, result: 'done' })))(url, init)
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/**
 * Counts toasts by the fake timers still pending, so it holds only while nothing else has left a
 * timer waiting.
 */
const toasts = () => vi.getTimerCount()

test('a post goes out enciphered, with the headers of the app', async () => {
  replies.push(() => reply({ data: '8asNMWhkIO126vGrjDPFeaCxTjjuOzYpr/vGWeIscQLN/JqLJjtrBseBSsl2/MA/' }))
  expect(await request.post('/helvan/v1/overview/siteList', { pageNo: 1, pageSize: 99999 })).toBe('Füße')
  const { url, headers, body } = sent[0]!
  expect(url.origin + url.pathname).toBe('https://cloud.example/helvan/v1/overview/siteList')
  // Key and vector are fixed, so equal text always gives the same cipher. Changing the order of
  // the fields would break this line.
  expect(body).toBe('{"data":"9IBBG+TK5CKRZxyhJPSVh4pR7Iw/veH5heGIH90RsGk="}')
  expect([...url.searchParams.keys()]).toEqual(['data'])
  // Time and id differ with each request, so only their form is checked.
  expect(read(url.searchParams.get('data')!)).toMatch(/^timeStamp=\d+&requestId=[\da-f]{8}$/)
  expect(Object.fromEntries(headers)).toMatchObject({
    'content-type': 'application/json',
    crytover: '1',
    devicetype: '1',
    deviceid: '30313233',
    lang: 'en_US',
    platform: '2',
    source: '1',
    token: 't1',
    websitetype: '0',
  })
  expect(headers.has('tokenId')).toBe(false)
})

test('a get hides its query; a reply in the clear is taken as it is', async () => {
  await request.get('/helvan/v1/dongle/info', { params: { wsn: 'S1' } })
  expect(JSON.parse(read(sent[0]!.url.searchParams.get('data')!))).toMatchObject({ wsn: 'S1' })
  replies.push(() => reply({ success: true }))
  // An absent `result` becomes null, not undefined.
  expect(await request.get('/a'), 'without a result it has come, too').toBeNull()
})

// The header of the refusal decides: '2' is stored as the new version, no header stores '*'. The
// third call then sends body and query in the clear. That it is `sent[2]` shows that neither
// refused call was repeated.
test('code 406 changes the cipher or ends it; the refused call fails', async () => {
  replies.push(() => reply({ code: 406, success: false }, { crytoVer: '2' }))
  await expect(request.post('/a', {})).rejects.toThrow()
  expect(localStorage.getItem('CV')).toBe('2')
  replies.push(() => reply({ code: 406, success: false }))
  await expect(request.post('/a', {})).rejects.toThrow()
  await request.post('/a', { id: 1 }, { params: { page: 2 } })
  expect(sent[2]!.body).toBe('{"id":1}')
  expect(sent[2]!.url.search).toBe('?page=2')
  expect(sent[2]!.headers.has('crytoVer')).toBe(false)
})

test.each([
  ['a refusal', () => reply({ success: false, message: 'No such site' }), 'No such site'],
  ['an error of the server', () => new Response('', { status: 502, statusText: 'Bad Gateway' }), 'Bad Gateway'],
  ['no network', () => Promise.reject(new TypeError('Failed to fetch')), 'Try again!'],
  ['a page in place of data', () => new Response('<html>'), 'Try again!'],
])('%s is shown once, unless the caller wants it quiet', async (_, answer, text) => {
  // Queued twice, as the request is made twice: first quietly, then with a toast.
  replies.push(answer, answer)
  await expect(request.get('/a', { headers: { showError: 'false' } })).rejects.toThrow(text)
  expect(toasts()).toBe(0)
  await expect(request.get('/a')).rejects.toThrow(text)
  expect(toasts()).toBe(1)
})

test('a file comes with the whole reply, a refusal in its place is one', async () => {
  replies.push(() => new Response('pdf', { headers: { 'Content-Type': 'application/pdf' } }))
  const file = await request.get<{ data: Blob }>('/a', { responseType: 'blob' })
  expect(await file.data.text()).toBe('pdf')
  // JSON in place of the file has to be read as a refusal, not handed over as a blob.
  replies.push(() => reply({ success: false, message: 'No such file' }))
  await expect(request.get('/a', { responseType: 'blob' })).rejects.toThrow('No such file')
})

// Calls with the same path and fields replace each other: the earlier ones are aborted and resolve
// with null instead of failing. The call with id 2 differs, so it runs beside them.
test('of the same change sent three times only the last one counts', async () => {
  localStorage.setItem('CV', '*')
  const slow = (_: string, { signal }: RequestInit) =>
    new Promise<Response>((done, fail) => {
      // A fake `fetch` doesn't heed the signal by itself, so it has to reject on abort here.
      signal!.addEventListener('abort', () => fail(signal!.reason))
      setTimeout(() => done(reply({ success: true, result: 'saved' })), 50)
    })
  replies.push(slow, slow, slow, slow)
  const answers = Promise.all([
    ...[1, 2, 3].map(() => request.post('/site/edit', { id: 1 })),
    request.post('/site/edit', { id: 2 }),
  ])
  await vi.advanceTimersByTimeAsync(50)
  expect(await answers).toEqual([null, null, 'saved', 'saved'])
  // By now the 50 ms timers of all four replies have fired, so a count above 0 would mean a toast.
  expect(toasts()).toBe(0)
})

test('the stored token goes to no server but its own', async () => {
  localStorage.setItem('TOKEN', 'stored')
  localStorage.setItem('tokenHost', 'https://cloud.example')
  // Neither this address nor the next one has a token, so only the stored one could be sent.
  location.href = 'http://127.0.0.1/?apiHost=https%3A%2F%2Fcloud.example#/page'
  await request.post('/a', {})
  location.href = 'http://127.0.0.1/?apiHost=https%3A%2F%2Felsewhere.example#/page'
  await request.post('/a', {})
  expect(sent.map(({ headers }) => headers.get('token'))).toEqual(['stored', null])
  expect(['https://cloud.example', 'https://elsewhere.example'].map(sessionToken)).toEqual(['stored', ''])
})

test('a row of the table brings parameters of the page, and refuses to go without what it needs', async () => {
  localStorage.setItem('CV', '*')
  const getInfo = post('/info', { page: ['siteId'], needs: ['siteId'] })
  await getInfo()
  await getInfo({ siteId: '8' })
  expect(sent.map(({ body }) => body)).toEqual(['{"siteId":"7"}', '{"siteId":"8"}'])
  // The caller's null wins over the page's '7' and counts as missing. It throws before sending,
  // which is why the upload below is `sent[2]`.
  await expect(getInfo({ siteId: null })).rejects.toThrow('siteId')
  await upload('/upload')({ file: new Blob(['x']), note: null })
  // A null field is still sent, as empty text.
  expect([...(sent[2]!.body as FormData).keys()]).toEqual(['file', 'note'])
  // The type must be left to `fetch`, which adds the boundary that separates the parts of the
  // form.
  expect(sent[2]!.headers.has('Content-Type')).toBe(false)
})

test('a query text becomes pairs as they stand', () => {
  // 'b' has no '=' and is dropped. 'c=2=3' is split at each '=', and only the first two pieces
  // count.
  expect(getQueryString('?a=1&b&c=2=3')).toEqual({ a: '1', c: '2' })
})

// The address module was loaded before the location was replaced, so token and site of the fake
// address aren't added here. Undefined means that the address can stay: nothing is left to remove,
// or, as the last line shows, the page is exempt.
test('a page keeps the parameters of the session and no password', () => {
  const page = { name: 'WindTurbine', path: '/wind-turbine', query: { sn: '1', pwd: 'secret' } }
  expect(mergeQuery(page)).toEqual({ path: '/wind-turbine', query: { sn: '1' } })
  expect(mergeQuery({ ...page, query: { sn: '1' } })).toBeUndefined()
  expect(mergeQuery({ ...page, name: 'OdmPrivacyEn' })).toBeUndefined()
})
