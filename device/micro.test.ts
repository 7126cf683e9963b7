/*
 * Saves the same rows through two channels, by name through a faked cloud `post` and as byte
 * frames through a stubbed `fetch`, and compares what each one sends. Both fakes answer from the
 * same `words`, so a device opened on either channel starts from equal registers. The later tests
 * replace the fakes' answers to see how refusals, timeouts and unreadable replies are told apart.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Channel } from './channels.ts'
import { openDevice } from './device.ts'
import { cloudFields, localFrames } from './micro.ts'
import { bits } from './places.ts'
import { choice, number, password, type ValueRow } from './rows.ts'

const inverter = { category: '2', deviceType: '28', sn: 'MI28A2190', wsn: 'WFMI28219' }
const names: Record<number, string> = {
  1: 'safety',
  42: 'pfValue',
  43: 'qPower',
  67: 'gridServicesALLEnable',
  100: 'newPassword',
}
/**
 * 0x21 has bits 0 and 5 set. Switching bit 5 off must therefore send 1, which shows that the other
 * bit survives.
 */
const words = Array.from({ length: 120 }, (_, register) => (register === 67 ? 0x21 : 0))

const post = vi.fn()
const fetched = vi.fn()
/** An answer frame: 30 bytes without optional fields, the data domain, and a checksum that nobody reads. */
const reply = (state: number, payload: number[] = []) =>
  btoa(String.fromCharCode(...Array<number>(30).fill(0), 0, 0, 129, state >> 8, state & 255, 0, 0, ...payload, 0, 0))
const settings = words.flatMap((word) => [word & 255, word >> 8])
/**
 * The domain begins at byte 64, after 62 bytes up to the control domain's end and 2 of length. The
 * checksum at the end is cut off.
 */
const sent = () => {
  const bytes = Array.from(atob(fetched.mock.lastCall![1].body), (char) => char.charCodeAt(0))
  return bytes
    .slice(64, -2)
    .map((byte) => byte.toString(16).padStart(2, '0'))
    .join(' ')
}

beforeEach(() => {
  post.mockReset().mockImplementation(async (path) => (path.endsWith('Init') ? { result: words } : { success: true }))
  // Each call needs a new Response, as a body can be read only once.
  fetched.mockReset().mockImplementation(async () => new Response(reply(0, settings)))
  vi.stubGlobal('fetch', fetched)
})
afterEach(() => void vi.unstubAllGlobals())

async function save(channel: Channel, field: ValueRow, value: number) {
  const device = openDevice(channel)
  await device.read()
  // What follows an accepted write is a read: here only the write counts.
  channel.readsBack = undefined
  return device.save(field, [[field, value]])
}
/**
 * A new channel for each use, because `save` changes the one it is given.
 */
const cloud = () => cloudFields(post, inverter, (register) => names[register])

/**
 * Each case holds title, row, value, the cloud's field and the frame's bytes in hexadecimal. The
 * cloud gets 0.95 as shown, the frame 95, or 5f. -300 becomes 0xfed4 in 16 bits, low byte first d4
 * fe. A code keeps its leading zeros only in the cloud's text.
 */
const cases: [string, ValueRow, number, string, string][] = [
  ['a scaled number', number('', 42, '0.80 ~ 1.00'), 0.95, '{"field":"pfValue","value":0.95}', '2a 00 02 00 5f 00'],
  ['a number above 255', number('', 43, '-20000 ~ 20000'), 300, '{"field":"qPower","value":300}', '2b 00 02 00 2c 01'],
  ['one below zero', number('', 43, '-20000 ~ 20000'), -300, '{"field":"qPower","value":-300}', '2b 00 02 00 d4 fe'],
  ['a grid standard', choice('', 1, { TOR: 0x0701 }), 0x0701, '{"field":"safety","value":1793}', '01 00 02 00 01 07'],
  [
    'one bit of a word',
    choice('', bits(67, 5), { Off: 0 }),
    0,
    '{"field":"gridServicesALLEnable","value":1}',
    '43 00 02 00 01 00',
  ],
  ['a code', password('', 100), 42, '{"field":"newPassword","value":"0042"}', '64 00 02 00 2a 00'],
]
test.each(cases)(
  '%s, by name through the cloud and in a frame on the own Wi-Fi',
  async (_, row, value, named, item) => {
    expect(await save(cloud(), row, value)).toBe('done')
    expect(post.mock.calls).toEqual([
      ['/commonSetting/settingInit', inverter],
      ['/commonSetting/setting', { ...inverter, optType: 'setReg', settingList: `[${named}]` }],
    ])
    expect(await save(localFrames(inverter), row, value)).toBe('done')
    // 2 opens the domain of a write, 07 00 is the length of what follows, and 01 counts the
    // values: one count byte and six of the item make 7.
    expect(sent()).toBe(`02 07 00 01 ${item}`)
  },
)

test('a setting keeps its name where the device has another register for it', async () => {
  // Register 42 has a name of its own in `names`, so a lookup by the device's number would send
  // `pfValue` instead.
  const elsewhere = { known: { 100: 42 }, assumed: [100] }
  const channel = cloudFields(post, inverter, (register) => names[register], elsewhere)
  expect(await save(channel, password('', 100), 1234)).toBe('done')
  expect(post.mock.lastCall![1].settingList).toBe('[{"field":"newPassword","value":"1234"}]')
})

test('only an accepted write is done, and only what was answered is read', async () => {
  const row = number('', 42, '0.80 ~ 1.00')
  // -1 has no message key and stays a plain refusal, while 3 and 4 carry theirs.
  const codes = { '-1': 'refused', 3: { refused: 'ErrorName' }, 4: { refused: 'Device_return_failed' } }
  for (const [code, outcome] of Object.entries(codes)) {
    post.mockImplementation(async (path) =>
      path.endsWith('Init') ? { result: words } : { success: false, code: +code },
    )
    expect(await save(cloud(), row, 0.9)).toEqual(outcome)
  }
  // Code 11: the device may have taken it. It says that it hasn't.
  post.mockImplementation(async (path) => (path.endsWith('Init') ? { result: words } : { success: false, code: 11 }))
  // The channel itself calls code 11 unanswered. The faked registers still hold 0 at 42 instead of
  // 90, and the outcome becomes a refusal.
  expect(await save(cloud(), row, 0.9)).toBe('refused')
  post.mockImplementation(async () => ({ result: [] }))
  expect(await cloud().read()).toBeUndefined()
  // Null and empty text give no word, but they keep their place in the list: '5' still belongs to
  // register 1.
  post.mockImplementation(async () => ({ result: [null, '5', ''] }))
  expect([...(await cloud().read())!]).toEqual([[1, 5]])

  // State 1 is an answer, so the write counts as refused, and the settings sent along with it
  // aren't used.
  fetched.mockImplementation(async () => new Response(reply(1, settings)))
  expect(await localFrames(inverter).read()).toBeUndefined()
  expect(await localFrames(inverter).write([{ reg: 42, val: 90 }])).toBe('refused')
  // This isn't base64 text, so decoding leaves the code at -1. A negative code means that nothing
  // is known about the write.
  fetched.mockImplementation(async () => new Response('?'))
  expect(await localFrames(inverter).write([{ reg: 42, val: 90 }])).toBe('unanswered')
})
