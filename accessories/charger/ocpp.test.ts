/*
 * Checks how the texts for OCPP and the QR code are read from register words, and how server and
 * ID are written through the cloud and on site. Both post and fetch are stubs, so the exact
 * requests can be compared.
 */
import { expect, test, vi } from 'vitest'
import { cloudRegisters, localRegisters, type Cloud } from '../../device/channels.ts'
import { operator, qrCode } from './ocpp.ts'

const about = { tokenId: 't', sn: 'WF1', inverterSn: 'XC1', deviceType: 4 }
const cloudThat = (answer: unknown) => {
  const post = vi.fn(async () => answer)
  return { post, channel: cloudRegisters({ post, device: about } satisfies Cloud, 0) }
}

test('texts stand in words of four characters, and empty words between them count for nothing', async () => {
  const result = Array.from({ length: 409 }, () => 0)
  Object.assign(result, { 2: 0x7773733a, 4: 0x2f2f6100, 65: 0x45563100, 78: 0x7172c3a9 })
  const { post, channel } = cloudThat({ success: true, result })
  expect(await operator.read(channel)).toEqual(['wss://a', 'EV1'])
  expect(await qrCode[0]!.read(channel)).toEqual(['qré'])
  const asked = { rwType: 4, offsets: '{"offset":0,"length":409}', tokenId: 't', sn: 'WF1' }
  expect(post).toHaveBeenCalledWith('/settingnew/initModule', asked)
  // An empty result counts as unread, not as two empty texts.
  expect(await operator.read(cloudThat({ success: true, result: [] }).channel)).toBeUndefined()
})

test('server and ID go out together, on site in other words than through the cloud', async () => {
  const { post, channel } = cloudThat({ success: true })
  expect(await operator.write!(channel, ['wss://b', 'EV2'])).toBe('done')
  const stringData = '[{"reg":0,"val":"wss://b"},{"reg":1,"val":"EV2"}]'
  const sent = { optType: 'setString', ...about, num: 2, stringData }
  expect(post).toHaveBeenCalledWith('/settingnew/setModule', sent, undefined)

  const fetched = vi.fn(async (_: string, request: RequestInit) => new Response(request.body ? 'Y' : ''))
  vi.stubGlobal('fetch', fetched)
  expect(await operator.write!(localRegisters(0), ['wss://b?c&d', 'EV2'])).toBe('done')
  vi.unstubAllGlobals()
  // A bare & would start a new field in a form body.
  expect(fetched.mock.calls[0]![1].body).toContain('data={"OCPPServer":"wss://b?c\\u0026d","OCPPChargerId":"EV2"}')
})
