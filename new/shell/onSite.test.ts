import { afterEach, beforeEach, expect, test, vi } from 'vitest'

let onSite: typeof import('./onSite.ts')

beforeEach(async () => {
  vi.resetModules()
  vi.stubGlobal('location', { href: 'http://127.0.0.1/#/locals?apiHost=http://192.168.10.10&pwd=a%26b%20%25' })
  onSite = await import('./onSite.ts')
})
afterEach(() => {
  vi.unstubAllGlobals()
  // Others share these modules, and know another address.
  vi.resetModules()
})

function answering(text: string, ok = true) {
  const fetched = vi.fn(async () => new Response(text, { status: ok ? 200 : 500 }))
  vi.stubGlobal('fetch', fetched)
  return () => fetched.mock.lastCall as unknown as [string, RequestInit]
}

test('a device is asked at its own address, with the values as they stand', async () => {
  const { askDevice, readDevice, setClock } = onSite
  const last = answering('{"code":200,"data":{"enable":1}}')
  expect(await readDevice('getJPOPSetting')).toEqual({ enable: 1 })
  expect(last()[0]).toBe('http://192.168.10.10')
  expect(last()[1]).toMatchObject({
    body: 'optType=getJPOPSetting&pwd=a&b %',
    headers: { 'Content-Type': 'text/plain' },
  })
  await askDevice('setReg', { num: 1, Data: [{ reg: 0, val: '1111' }] })
  expect(last()[1].body).toBe('optType=setReg&pwd=a&b %&data={"num":1,"Data":[{"reg":0,"val":"1111"}]}')
  await setClock([2025, 3, 7, 8, 5, 9])
  expect(last()[1].body).toBe('optType=setRTC&pwd=a&b %&data={"YMDHMS":[25,3,7,8,5,9]}')
})

test('only a yes is a yes', async () => {
  const { isTaken, readDevice, tellDevice } = onSite
  expect(['Y', 'YES', { code: 200 }].map(isTaken)).toEqual([true, true, true])
  expect(['N', 'no Y', '', {}, { code: 500 }, null].map(isTaken)).toEqual([false, false, false, false, false, false])
  answering('Y', false)
  expect(await tellDevice('setReg')).toBe(false)
  await expect(readDevice('getJPOPSetting')).rejects.toThrow('No answer')
})

test('nothing is written to a neighbour that answers in place of the inverter', async () => {
  vi.useFakeTimers()
  const sent: string[] = []
  let sn = 'HB1'
  let isChanging = false
  vi.stubGlobal('fetch', async (_: string, { body }: { body: string }) => {
    const isLive = body.includes('ReadRealTimeData')
    if (isLive && isChanging) throw new TypeError('Network changed')
    if (!isLive) sent.push(sn)
    return new Response(isLive ? JSON.stringify({ SN: sn }) : '{"code":200}')
  })
  await onSite.readDevice('getJPOPSetting')
  expect(await onSite.tellDevice('setJPOPSetting', { enable: 1 })).toBe(true)
  sn = 'HB2' // the phone has changed the Wi-Fi by itself
  vi.advanceTimersByTime(20_000)
  expect(await onSite.tellDevice('setJPOPSetting', { enable: 1 })).toBe(false)
  await expect(onSite.readDevice('getJPOPSetting')).rejects.toThrow('No answer')
  isChanging = true
  expect(await onSite.tellDevice('setJPOPSetting', { enable: 1 })).toBe(false)
  isChanging = false
  sn = 'HB1'
  expect(await onSite.tellDevice('setJPOPSetting', { enable: 1 })).toBe(true)
  expect(sent).toEqual(['HB1', 'HB1', 'HB1'])
  vi.useRealTimers()
})
