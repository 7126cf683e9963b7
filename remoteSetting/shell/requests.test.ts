/*
 * Checks what the cloud requests send and how their replies are read. `answer` replaces `fetch`
 * with a stub that records each address and request in `sent`, and the tests compare these records
 * or the value returned. Storage is filled anew before each test, since the requests take session,
 * device and domain from it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { settings } from '../../base/settings.ts'
import { cloudOf, dongleInfo, exportSettings, selfTestState } from './requests.ts'

const sent: [address: string, request: RequestInit][] = []
/**
 * Takes a function, so that each request gets a fresh `Response`: a body can be read only once.
 */
const answer = (reply: () => Response) =>
  vi.stubGlobal('fetch', async (address: string, request: RequestInit) => {
    sent.push([address, request])
    return reply()
  })

beforeEach(() => {
  // Emptied in place, because the stub pushes into this same array.
  sent.length = 0
  localStorage.clear()
  sessionStorage.clear()
  localStorage.setItem('domain', 'https://cloud.example')
  Object.entries({ tokenId: 'secret', sn: 'HB1', wifiSn: 'WF1' }).forEach(([key, value]) =>
    sessionStorage.setItem(key, value),
  )
})
afterEach(() => vi.unstubAllGlobals())

test('the setting cloud gets forms, and knows the device by its numbers', async () => {
  answer(() => Response.json({ success: true, result: [1] }))
  const { post, device } = cloudOf(1)
  await post('/settingnew/paramInit', device)
  expect(sent[0]![0]).toBe('https://cloud.example/app_api/settingnew/paramInit')
  expect(String(sent[0]![1].body)).toBe('tokenId=secret&inverterSn=HB1&sn=WF1&deviceType=1')
})

test('a charger is known by its number, a box by that of its dongle', () => {
  expect(cloudOf(4).device).toMatchObject({ sn: 'WF1', inverterSn: 'HB1', deviceType: 4 })
  // Without a type, `cloudOf` blanks the inverter's number in its last spread, which overrides the
  // one from storage.
  expect(cloudOf().device).toMatchObject({ sn: 'WF1', inverterSn: '', deviceType: undefined })
})

test('newer services get JSON, and hear whether a browser asks', async () => {
  answer(() => Response.json({ success: true }))
  await dongleInfo()
  // The platform is looked up at each call, so the second request already carries the browser's
  // headers.
  localStorage.setItem('platformType', 'web')
  await dongleInfo()
  expect(sent[0]![1]).toMatchObject({
    body: '{"wsn":"WF1"}',
    headers: { source: '1', deviceType: '1', tokenId: 'secret' },
  })
  expect(sent[1]![1]).toMatchObject({ headers: { source: '0', deviceType: '3' } })
})

// Only the second setting cloud leads to service 0, and an empty domain is expected to count as
// that one. Any other address gives service 1.
test.each([
  ['', 0],
  [settings.settingClouds[1], 0],
  [settings.settingClouds[0], 1],
])('with the setting service at "%s", self-tests are those of service %i', async (domain, service) => {
  answer(() => Response.json({ code: 0 }))
  localStorage.setItem('domain', domain)
  await selfTestState()
  expect(sent[0]![0]).toBe(`${settings.selfTestClouds[service]}/italyTest/getResultState`)
})

// Quotes are stripped from what follows the equals sign. A name containing "xls" is kept, another
// gets "_report.xlsx" appended, and a missing header gives the default name.
test.each([
  ['attachment; filename="HB1.xlsx"', 'HB1.xlsx'],
  ['attachment; filename=report', 'report_report.xlsx'],
  [null, 'export-data.xlsx'],
])('an export that comes as %s is kept as %s', async (disposition, name) => {
  answer(() => new Response('PK', { headers: disposition ? { 'content-disposition': disposition } : {} }))
  expect(await exportSettings('HB1')).toMatchObject({ name })
})

test('what reads as JSON is no export, nor is the page of a server that fails', async () => {
  answer(() => Response.json({ success: false, message: 'No such inverter' }))
  expect(await exportSettings('HB1')).toEqual({ success: false, message: 'No such inverter' })
  // The status has to reject this reply: its HTML doesn't parse as JSON, so it would otherwise be
  // handed over as an exported file.
  answer(() => new Response('<h1>Bad gateway</h1>', { status: 502 }))
  await expect(exportSettings('HB1')).rejects.toThrow('502')
})
