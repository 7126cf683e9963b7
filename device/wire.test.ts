import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cloudRegisters, localRegisters, type Channel } from './channels.ts'
import type { Order } from './order.ts'
import { cipherOf } from './cipher.ts'
import { openDevice } from './device.ts'
import { localPost } from './local.ts'
import { cloudNames, localNames, type Names } from './names.ts'
import { high, low, moment, padded, phoneClock, scaled, timeOfDay } from './places.ts'
import { choice, clock, number, password, sent, stepped, time, together, type ValueRow } from './rows.ts'

const words = Array.from({ length: 12 }, () => 0)
const row = {
  number: number('', 4, '40.0 ~ 65.0 V'),
  byte: number('', low(5), '0 ~ 100 %'),
  steps: stepped(50, number('', 4, '0 ~ 1000 ms')),
  choice: choice('', 6, { Disable: 0, Enable: 1 }),
  standard: sent({ field: 'Data' }, choice('', 6, { '=A': 0, '=B': 1 })),
  time: time('', 7),
  password: password('', 8),
  card: password('', [8, 9, 10]),
  clock: clock('', moment(high(3), low(3), high(2), low(2), high(1))),
}
const july = Date.parse('2025-07-15T08:30Z') / 60_000

/** How each kind of row goes out: the registers as the cloud gets them, and as the device itself gets them. */
const cases: [keyof typeof row, number, string, string][] = [
  ['number', 48.5, '[{"reg":4,"val":485}]', 'data={"num":1,"Data":[{"reg":4,"val":"485"}]}'],
  ['byte', 20, '[{"reg":5,"val":20}]', 'data={"num":1,"Data":[{"reg":5,"val":"20"}]}'],
  ['steps', 150, '[{"reg":4,"val":"150"}]', 'data={"num":1,"Data":[{"reg":4,"val":"150"}]}'],
  ['choice', 1, '[{"reg":6,"val":1}]', 'data={"num":1,"Data":[{"reg":6,"val":"1"}]}'],
  ['standard', 1, '[{"reg":6,"val":1}]', 'Data={"num":1,"Data":[{"reg":6,"val":"1"}]}'],
  ['time', 510, '[{"reg":7,"val":7688}]', 'data={"num":1,"Data":[{"reg":7,"val":"7688"}]}'],
  ['password', 42, '[{"reg":8,"val":"0042"}]', 'data={"num":1,"Data":[{"reg":8,"val":"0042"}]}'],
  [
    'card',
    123456,
    '[{"reg":8,"val":12849},{"reg":9,"val":13363},{"reg":10,"val":13877}]',
    'data={"num":3,"Data":[{"reg":8,"val":"12849"},{"reg":9,"val":"13363"},{"reg":10,"val":"13877"}]}',
  ],
]

const post = vi.fn()
const device = { tokenId: 'T', sn: 'DONGLE', inverterSn: 'INV', deviceType: 1 }
const fetched = vi.fn()

beforeEach(() => {
  post.mockReset().mockImplementation(async (path) => (path.endsWith('Init') ? { result: words } : { success: true }))
  fetched
    .mockReset()
    .mockImplementation(async (_, { body }) => new Response(body.includes('ReadSetData') ? JSON.stringify(words) : 'Y'))
  vi.stubGlobal('fetch', fetched)
  sessionStorage.setItem('bdPwd', 'p w')
  sessionStorage.setItem('LocalDomain', '1')
})
afterEach(() => {
  vi.unstubAllGlobals()
  sessionStorage.clear()
})

async function save(channel: Channel, field: ValueRow, value: number) {
  const opened = openDevice(channel)
  await opened.read()
  return opened.save(field, [[field, value]])
}

test.each(cases)('%s through the cloud and on the own Wi-Fi', async (name, value, cloud, local) => {
  expect(await save(cloudRegisters({ post, device }, -1), row[name], value)).toBe('done')
  expect(post.mock.calls[0]).toEqual(['/settingnew/paramInit', device])
  expect(post.mock.calls[1]!.slice(0, 2)).toEqual([
    '/settingnew/paramSet',
    {
      optType: 'setReg',
      num: JSON.parse(cloud).length,
      sn: 'DONGLE',
      inverterSn: 'INV',
      deviceType: 1,
      tokenId: 'T',
      Data: cloud,
    },
  ])

  expect(await save(localRegisters(-1), row[name], value)).toBe('done')
  expect(fetched.mock.calls.map(([address, { body }]) => [address, body])).toEqual([
    ['http://192.168.10.10', 'optType=ReadSetData&pwd=p w'],
    ['http://192.168.10.10', `optType=setReg&pwd=p w&${local}`],
  ])
})

test('what waited for a silent device does not go out to the next one', async () => {
  sessionStorage.setItem('RegSN', 'WF1')
  const opened = openDevice(localRegisters(-1))
  await opened.read()
  let giveUp!: () => void
  fetched.mockImplementation(() => new Promise((_, fail) => (giveUp = () => fail(new Error('silent')))))
  const saves = [opened.save(row.number, [[row.number, 48]]), opened.save(row.choice, [[row.choice, 1]])]
  await vi.waitFor(() => expect(fetched).toHaveBeenCalledTimes(2))
  sessionStorage.setItem('RegSN', 'WF2')
  giveUp()
  expect(await Promise.all(saves)).toEqual(['unanswered', 'unanswered'])
  expect(fetched).toHaveBeenCalledTimes(2)
})

test('what is meant for one device never goes to a neighbour with the same password', async () => {
  const answers: Record<string, unknown> = { ReadSetData: words, ReadRealTimeData: { SN: 'HB1' } }
  const asked: string[] = []
  fetched.mockImplementation(async (_, { body }) => {
    const kind = new URLSearchParams(body).get('optType')!
    asked.push(kind)
    return new Response(JSON.stringify(answers[kind] ?? 'Y'))
  })
  sessionStorage.setItem('metSn', 'HB1')
  vi.useFakeTimers({ now: Date.now() + 20_000 }) // another test may just have met a device
  const opened = openDevice(localRegisters(-1))
  await opened.read()
  expect(await opened.save(row.choice, [[row.choice, 1]])).toBe('done')
  expect(asked).toEqual(['ReadRealTimeData', 'ReadSetData', 'setReg'])

  // The phone has changed the Wi-Fi by itself.
  answers.ReadRealTimeData = { sn: 'HB2' }
  vi.advanceTimersByTime(20_000)
  expect(await opened.save(row.choice, [[row.choice, 0]])).toBe('unanswered')
  expect(asked.filter((kind) => kind === 'setReg')).toHaveLength(1)
  vi.useRealTimers()
})

test('a silent device holds up no other one', async () => {
  post.mockImplementation((_, { sn }) => (sn === 'SILENT' ? new Promise(() => {}) : Promise.resolve({ result: words })))
  void openDevice(cloudRegisters({ post, device: { ...device, sn: 'SILENT' } }, -1)).read()
  expect(await openDevice(cloudRegisters({ post, device }, -1)).read()).toBe(true)
})

test('the clock is a command of its own', async () => {
  expect(await save(cloudRegisters({ post, device }, -1), row.clock, july)).toBe('done')
  expect(post.mock.calls[1]![1]).toMatchObject({ optType: 'setRTC', YMDHMS: [25, '07', '15', '08', '30'] })
  const charger = sent({ untyped: true }, clock('', phoneClock))
  expect(await save(cloudRegisters({ post, device }, -1), charger, july)).toBe('done')
  expect(post.mock.lastCall![1]).not.toHaveProperty('deviceType')
  expect(await save(localRegisters(-1), row.clock, july)).toBe('done')
  expect(fetched.mock.calls[1]![1].body).toBe('optType=setRTC&pwd=p w&YMDHMS=25,7,15,8,30')
})

test('an inverter can be busy with a grid standard, a charger or an older inverter only refuses', async () => {
  post.mockResolvedValue({ success: false, code: 2 })
  const write = (deviceType: number) =>
    cloudRegisters({ post, device: { ...device, deviceType } }, -1).write([{ reg: 4, val: 1 }])
  const older = cloudNames({ post, device }, order, names).option('Safety', { SafetyValue: 1 })
  expect([await write(1), await write(4), await older]).toEqual(['busy', 'refused', 'refused'])
})

test('an enciphered device gets and gives everything enciphered, and its password again when it asks', async () => {
  sessionStorage.setItem('encryption', '1')
  sessionStorage.setItem('RegSN', 'WF0000031')
  sessionStorage.setItem('LocalDomain', '2')
  const cipher = cipherOf('WF0000031')
  const said: string[] = []
  fetched.mockImplementation(async (_, { body }) => {
    said.push(cipher.decrypt(body))
    const answers = ['{"code":401}', '{"code":200,"data":{"token":"newer"}}']
    return new Response(cipher.encrypt(answers[said.length - 1] ?? '[7,8]'))
  })
  expect(await localRegisters(-1).read()).toEqual(
    new Map([
      [1, 7],
      [2, 8],
    ]),
  )
  expect(said).toEqual([
    'optType=ReadSetData&pwd=p w',
    'optType=newParaSetting&subOption=pwd&Value=p w',
    'optType=ReadSetData&pwd=p w',
  ])
  expect(fetched.mock.calls[0]![0]).toBe('https://192.168.10.10')
  expect(localStorage.getItem('moduleToken')).toBe('newer')
})

test('a refused password goes out once: each try counts', async () => {
  sessionStorage.setItem('encryption', '1')
  sessionStorage.setItem('RegSN', 'WF0000031')
  const { encrypt } = cipherOf('WF0000031')
  fetched.mockImplementation(async () => new Response(encrypt('{"code":401,"attempts":3}')))
  expect(await localPost({ optType: 'newParaSetting', subOption: 'pwd', Value: '1' })).toMatchObject({ attempts: 3 })
  expect(fetched).toHaveBeenCalledOnce()
})

test('a password that was changed meanwhile is tried once, not by each question that follows', async () => {
  sessionStorage.setItem('encryption', '1')
  sessionStorage.setItem('RegSN', 'WF0000031')
  const { decrypt, encrypt } = cipherOf('WF0000031')
  fetched.mockImplementation(async () => new Response(encrypt('{"code":401}')))
  for (let questions = 0; questions < 3; questions++)
    expect(await localPost({ optType: 'ReadSetData' })).toEqual({ code: 401 })
  const tries = fetched.mock.calls.filter(([, { body }]) => decrypt(body).includes('newParaSetting'))
  expect(tries).toHaveLength(1)
  expect(await localRegisters(-1).write([{ reg: 1, val: 2 }])).toEqual({ refused: 'LoginExpired' })
})

test('rows that belong together go out in one request', async () => {
  const rows = [choice('', low(4), { Off: 0, 'PF(P)': 3 }), number('', scaled(100, high(4)), '0.80 ~ 1.00')]
  const group = sent({ untyped: true, field: 'Data' }, together('', [...rows, number('', 5, '0 ~ 100 %')]))
  const values = group.rows.map((field, index): [ValueRow, number] => [field, [3, 0.95, 50][index]!])
  for (const channel of [cloudRegisters({ post, device }, -1), localRegisters(-1)]) {
    const opened = openDevice(channel)
    await opened.read()
    expect(await opened.save(group, values)).toBe('done')
  }
  const { deviceType, Data, num } = post.mock.lastCall![1]
  expect([deviceType, num, Data]).toEqual([undefined, 2, '[{"reg":4,"val":24323},{"reg":5,"val":50}]'])
  expect(fetched.mock.lastCall![1].body).toContain(
    '&Data={"num":2,"Data":[{"reg":4,"val":"24323"},{"reg":5,"val":"50"}]}',
  )
})

/** An older device: its answer has an order of its own, and its settings have names. */
const order: Order = { 0: scaled(10, 30), 1: 17, 2: low(24), 3: scaled(100, high(24)) }
const names: Names = {
  VacMin: { VacMinValue: 30 },
  ActivePowerLimit: { ActivePowerLimitValue: 17 },
  PowerFactor: { P1Value: low(24), P2Value: high(24) },
  MeterFunction: 40,
  ChargeStart: { StartHour: padded(41), StartMinute: padded(42) },
}
const older = {
  start: time('', timeOfDay(41, 42)),
  tenths: number('', 30, '180.0 ~ 300.0 V'),
  whole: number('', 17, '0 ~ 100 %'),
  factor: number('', scaled(100, high(24)), '0.80 ~ 1.00'),
}

test.each([
  ['tenths', 253.5, 'VacMin', { VacMinValue: 2535 }],
  ['whole', 55, 'ActivePowerLimit', { ActivePowerLimitValue: 55 }],
  ['factor', 0.95, 'PowerFactor', { P1Value: 1, P2Value: 95 }],
  ['start', 485, 'ChargeStart', { StartHour: '08', StartMinute: '05' }],
] as const)('%s by name', async (name, value, option, fields) => {
  const shown = [230, 80, 1, 0.9]
  post.mockImplementation(async (path) =>
    path.endsWith('Init') ? { result: JSON.stringify(shown) } : { success: true },
  )
  expect(await save(cloudNames({ post, device }, order, names), older[name], value)).toBe('done')
  expect(post.mock.calls.map(([path]) => path)).toEqual(['/setting/paramInit', '/setting/paramSet'])
  expect(post.mock.calls[1]![1]).toEqual({ ...device, optType: option, ...fields })

  fetched.mockImplementation(
    async (_, { body }) => new Response(body.includes('ReadSetData') ? JSON.stringify(shown) : 'Y'),
  )
  const channel = localNames(order, names)
  expect((await channel.read())!.get(30)).toBe(2300)
  expect(await save(channel, older[name], value)).toBe('done')
  const sent = Object.entries(fields)
    .map((pair) => pair.join('='))
    .join('&')
  expect(fetched.mock.lastCall![1].body).toBe(`optType=${option}&pwd=p w&${sent}`)
})

test('what an answer leaves out is unread, with all that shares its register', async () => {
  post.mockImplementation(async (path) => ({ result: path.startsWith('/setting/') ? '[null,80,null,0.9]' : [null, 7] }))
  expect(await cloudNames({ post, device }, order, names).read()).toEqual(new Map([[17, 80]]))
  expect(await cloudRegisters({ post, device }, -1).read()).toEqual(new Map([[2, 7]]))
})

test('settings under the common name, and the clock, by name', async () => {
  const channel = cloudNames({ post, device }, order, names)
  await channel.write([{ reg: 40, val: 1 }])
  expect(post.mock.lastCall![1]).toMatchObject({ optType: 'newParaSetting', subOption: 'MeterFunction', Value: 1 })
  await channel.setClock(Date.parse('2024-05-07T08:09Z') / 60_000)
  const parts = { year: '2024', month: '05', day: '07', hour: '08', minute: '09' }
  expect(post.mock.lastCall![1]).toMatchObject({ optType: 'RTC', ...parts })
})
