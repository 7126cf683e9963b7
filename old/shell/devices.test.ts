/*
 * Checks the text of the requests that register channels and general calls send, without a
 * network. Stored values are set anew before each test, and a stubbed `fetch` keeps the last path
 * and decoded body in `sent`. A test therefore has to look at `sent` before its next request
 * overwrites it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cloudRegisters, localRegisters, setString } from '../../device/channels.ts'
import { setNetwork } from '../../device/network.ts'
import { API } from './api.ts'
import { cloudOf, type Kind } from './devices.ts'

let sent: string
beforeEach(() => {
  sessionStorage.clear()
  localStorage.clear()
  // `wifiSN` and `wifiSn` differ only in case but are separate keys, for the inverter and the
  // charger; different values show a mix-up.
  const stored = { tokenId: 't', sn: 'H1', wifiSN: 'W1', wifiSn: 'W4', adapterWifiSn: 'WA' }
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value)
  sessionStorage.setItem('bdPwd', '1234')
  vi.stubGlobal('fetch', async (address: string, { body }: { body: unknown }) => {
    sent = `${new URL(address).pathname} ${decodeURIComponent(String(body))}`
    return new Response('{"success":true,"code":200}')
  })
})
afterEach(() => vi.unstubAllGlobals())

// The adapter sends an empty `inverterSn` although H1 is stored, and its undefined `deviceType` is
// left out of the body.
test.each<[Kind, string]>([
  ['inverter', 'sn=W1&inverterSn=H1&deviceType=1&tokenId=t'],
  ['charger', 'sn=W4&inverterSn=H1&deviceType=4&tokenId=t'],
  ['adapter', 'sn=WA&inverterSn=&tokenId=t'],
])('a write to the stored %s says who it is for', async (kind, device) => {
  expect(await cloudRegisters(cloudOf(kind), 0).write([{ reg: 9, val: 3 }])).toBe('done')
  expect(sent).toContain(`/app_api/settingnew/paramSet optType=setReg&${device}`)
  expect(sent).toContain('Data=[{"reg":9,"val":3}]')
})

test('networks and texts have forms of their own', async () => {
  const network = { ip: '10.0.0.5', gateway: '10.0.0.1', subnet: '255.0.0.0' }
  expect(await setNetwork(cloudRegisters(cloudOf('inverter'), 0), false, network)).toBe('done')
  expect(sent).toContain('deviceType=1&tokenId=t&IP=10,0,0,5&GW=10,0,0,1&SU=255,0,0,0')
  // The device says Y; what this cloud says is no yes.
  expect(await setNetwork(localRegisters(0), true, network)).toBe('refused')
  expect(sent).toContain('optType=setNet&pwd=1234&Data={IP:"10,0,0,5",GW:"10,0,0,1",SU:"255,0,0,0"}')
  await setString(cloudOf('charger'), ['a', 'b'])
  // Two texts give `num=2`. The comparison ends at `stringData=`, so the form of the texts
  // themselves is not checked here.
  expect(sent).toContain('setModule optType=setString&sn=W4&inverterSn=H1&deviceType=4&tokenId=t&num=2&stringData=')
})

test('a general call says who asks, and brings lists as text', async () => {
  await API.addTemplate({ name: 'Night', timePlan: [{ t: '00:00-06:00', rm: 161 }] })
  // No `userId` was stored, so it goes out empty instead of being left out.
  expect(sent).toContain('tokenId=t&userId=&name=Night&timePlan=[{"t":"00:00-06:00","rm":161}]')
})
