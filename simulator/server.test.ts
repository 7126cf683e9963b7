/*
 * Puts the simulator's request handler behind a real HTTP server and calls it with fetch. Each
 * test names its own world in the path, so the switches and written values of one don't reach
 * another. As the server runs in the test's own process, a test can set a world's switches
 * directly between two calls.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { cipher } from './cipher.ts'
import { handle } from './server.ts'
import { shipped } from './settings.ts'
import { worldOf } from './worlds.ts'

/**
 * A path that handle declines by returning false gets no reply here, and the fetch would hang. So
 * the tests only POST to /cloud/ and /device/.
 */
const server = createServer((request, response) => void handle(request, response))
let origin = ''
beforeAll(async () => {
  // Port 0 takes any free port, which is known only once the server listens.
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready))
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
})
afterAll(() => server.close())

const { encipher, decipher } = cipher(shipped.cipherKey, shipped.cipherVector)

const json = { 'Content-Type': 'application/json' }
const post = async (path: string, body: BodyInit, headers: Record<string, string> = {}) => {
  const reply = await fetch(origin + path, { method: 'POST', body, headers })
  const text = await reply.text()
  // A device may answer with a bare Y or N, which must stay text.
  return text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : text
}

test('the cloud answers enciphered calls enciphered, until it wants them plain', async () => {
  const path = '/cloud/cipher/helvan/v1/overview/siteList'
  const query = `?data=${encodeURIComponent(encipher('timeStamp=1&requestId=2'))}`
  const body = JSON.stringify({ data: encipher('{"pageNo":1,"pageSize":99999}') })
  const call = () => post(path + query, body, { ...json, crytoVer: '1', token: 'owner' })
  const open = JSON.parse(decipher((await call()).data))
  expect(open).toMatchObject({ success: true, result: { records: expect.any(Array) } })

  worldOf('cipher').switches.plainOnly = true
  expect(await call()).toMatchObject({ success: false, code: 406 })
  expect(await post(path, '{"pageNo":1,"pageSize":99999}', { ...json, token: 'owner' })).toEqual(open)

  worldOf('cipher').switches.sessionExpired = true
  expect(await post(path, '{}', json)).toMatchObject({ success: false, code: 10020002, tokenMsg: expect.any(String) })
})

test('an energy hub answers the call that travels inside another one', async () => {
  // Only Date is faked, as the HTTP calls still need real timers.
  vi.useFakeTimers({ toFake: ['Date'] })
  const cloud = (path: string, fields: object) =>
    post(`/cloud/hub/helvan/v1/Tolmar/device/${path}`, JSON.stringify({ wifiSn: 'H1', ...fields }), {
      ...json,
      token: 'owner',
    })
  // The result of commonSet is sent back as the fields of commonResp. Asked at once, that gives
  // null; two seconds later on the faked clock, the same fields bring the inner call's own answer.
  const hotSpot = async (method: string, body: object) => {
    const { result } = await cloud('commonSet', { api: '/helvan/v1/Tolmar/system/hotSpot', method, body })
    expect(await cloud('commonResp', result)).toMatchObject({ success: true, result: null })
    vi.setSystemTime(Date.now() + 2000)
    return (await cloud('commonResp', result)).result
  }
  expect(await hotSpot('GET', { wifiSn: 'H1' })).toEqual({ ssid: false })
  expect(await hotSpot('POST', { ssid: true })).toEqual({})
  expect(await hotSpot('GET', { wifiSn: 'H1' })).toEqual({ ssid: true })
  expect(await cloud('commonSet', { api: '/nowhere', method: 'GET', body: {} })).toMatchObject({ success: false })
  vi.useRealTimers()
})

test('a device keeps what was written on site or through the cloud, and refuses the rest', async () => {
  const device = (fields: string) => post('/device/words/plain', `${fields}&pwd=WF0000031`)
  const set = (reg: number, val: string) =>
    device(`optType=setReg&data=${JSON.stringify({ num: 1, Data: [{ reg, val }] })}`)
  const identity = { tokenId: 'owner', sn: 'WF0000031', inverterSn: 'HB0000031', deviceType: '1' }
  const cloud = (path: string, fields = {}) =>
    post(`/cloud/words/app_api/settingnew/${path}`, new URLSearchParams({ ...identity, ...fields }))

  // Register 29 is at index 28, as registers count from 1 here and the list from 0.
  expect(await set(29, '45')).toBe('Y')
  expect((await cloud('paramInit')).result[28]).toBe(45)
  expect(await cloud('paramSet', { optType: 'setReg', Data: '[{"reg":29,"val":20}]' })).toMatchObject({ success: true })
  expect((await device('optType=ReadSetData'))[28]).toBe(20)

  // 101 on site and 5 through the cloud are both refused. The last read still finds 20, so neither
  // attempt changed the register.
  expect(await set(29, '101')).toBe('N')
  expect(await cloud('paramSet', { optType: 'setReg', Data: '[{"reg":29,"val":5}]' })).toMatchObject({ success: false })
  expect(await post('/device/words/plain', 'optType=ReadSetData&pwd=wrong')).toBe('N')
  expect((await device('optType=ReadSetData'))[28]).toBe(20)
})
