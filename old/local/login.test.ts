/*
 * Logs in to a pretended module through a pretended phone and checks where connect leads and what
 * it leaves in storage. play replaces the phone's bridge and fetch by stubs that answer from a
 * scene. walk then starts connect, lets the fake time run out and returns the outcome with the
 * stages passed. Phone events and request bodies go into one shared list, sent, in the order they
 * were made; it is renewed before each test, as are both storages.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { receive } from '../../base/phone.ts'
import { settingsPath } from './charger.ts'
import { connect, type Stage } from './login.ts'

const NUMBER = 'SWTEST0001'
/**
 * A symbol can't be mistaken for an answer, not even for false, an empty text or undefined.
 */
const silent = Symbol('no answer')

/**
 * A scene names only what differs from the good case; play lays it over here and older.
 */
interface Scene {
  /** Answers of the phone, as they come when all is well. */
  phone?: Record<string, unknown>
  /** Replies by optType, for the probe by address. */
  device?: Record<string, unknown>
  password?: string
}

/**
 * The phone starts on another network, so by default it has to join the module's.
 */
const here = { wifi: true, name: 'Home', Location: true, joined: true, ip: '192.168.10.57' }
/**
 * Silence on both protocols stands for a module that doesn't know the probe; the login must go on
 * all the same. Scenes replace entries whole: a ReadRealTimeData of {} has no SN left.
 */
const older = { https: silent, http: silent, newParaSetting: 'Y', ReadRealTimeData: { SN: 'H1X0001' } }
const module = (data: object) => ({ https: { code: 200, data } })

let sent: string[]

function play({ phone = {}, device = {} }: Scene) {
  const answers: Record<string, unknown> = { ...here, ...phone }
  const replies: Record<string, unknown> = { ...older, ...device }
  vi.stubGlobal('nativeJSObject', {
    postMessage(text: string) {
      const { event, data } = JSON.parse(text)
      // The answer comes in a microtask, after postMessage has returned, so code that starts to
      // listen right after asking still hears it. Silence sends no event at all, which leaves the
      // caller to its own time limit.
      const say = (name: string, result: unknown) =>
        result !== silent && queueMicrotask(() => receive(JSON.stringify({ event: name, data: result })))
      // The phone answers under other names than it is asked: permission comes back as
      // requestPermission, and WIFI as connect.
      if (event === 'permission')
        say('requestPermission', { result: answers[data.type === 'WIFI' ? 'wifi' : 'Location'] })
      else if (event === 'getWifiName') say(event, { result: answers.name })
      else if (event === 'WIFI') say('connect', answers.joined === silent ? silent : { result: answers.joined })
      else if (event === 'getWiFiIPAddress') say(event, { ip: answers.ip })
      sent.push(event === 'WIFI' ? `join ${data.ssid}` : event)
    },
  })
  vi.stubGlobal('fetch', async (address: string, { body }: { body: string }) => {
    // An enciphered body shows no optType, so no reply is found and the response has no content.
    const optType = /optType=(\w+)/.exec(body)?.[1] ?? ''
    // The probe goes out over both protocols with the same optType, so its replies are told apart
    // by the protocol of the address.
    const reply = replies[optType === 'getModuleInfo' ? new URL(address).protocol.slice(0, -1) : optType]
    sent.push(body)
    // fetch rejects with a TypeError when the network fails. The request is already in sent by
    // then.
    if (reply === silent) throw new TypeError('no answer')
    // Texts go out as they are, because the older modules' Y and N are bare letters and not JSON
    // strings.
    return new Response(typeof reply === 'string' ? reply : JSON.stringify(reply))
  })
}

async function walk(scene: Scene) {
  play(scene)
  const stages: Stage[] = []
  const outcome = connect(NUMBER, scene.password, (stage) => stages.push(stage))
  // Time stands still until this runs, so awaiting the outcome first could hang on a wait that
  // never ends. The rejected or silent cases need their time limits to pass.
  await vi.runAllTimersAsync()
  return { outcome: await outcome, stages }
}

beforeEach(() => {
  vi.useFakeTimers()
  sessionStorage.clear()
  localStorage.clear()
  sent = []
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const inverter = { page: '/local/localflow' }
const asked = { password: true }

// Each row changes one or two answers and names the full outcome. The first micro inverter is
// silent to the login and still gets its page, which shows that no password is sent. A refusal has
// three results: without a password one is asked for, a wrong one fails, and a module that counts
// attempts has its count passed on.
test.each<[string, Scene, object]>([
  ['an older module without a probe', {}, inverter],
  ['a number that stands only in sn', { device: { ReadRealTimeData: { sn: 'SQ01' } } }, { page: '/evlocal/localflow' }],
  ['a charger of the other family', { device: { ReadRealTimeData: { SN: 'XC01' } } }, { page: '/evlocal/localflow' }],
  ['no serial number at all', { device: { ReadRealTimeData: {} } }, inverter],
  ['an adapter box', { device: { ReadRealTimeData: { SN: 'SD01' } } }, { open: expect.any(Function) }],
  ['a newer module', { device: { ...module({}), newParaSetting: { code: 200 } } }, inverter],
  [
    'a module without TLS that answers as the newer ones do',
    { device: { http: { code: 200, data: {} }, newParaSetting: { code: 200 } } },
    inverter,
  ],
  [
    'a battery system',
    { device: { ...module({ batterySys: 1 }), newParaSetting: { code: 200 } } },
    { open: expect.any(Function) },
  ],
  [
    'a micro inverter, which has no password',
    { device: { ...module({ version: '2.0', inverters: [{ sn: 'MI1', deviceType: 28 }] }), newParaSetting: silent } },
    { page: '/local/miniInvHome' },
  ],
  [
    'a micro inverter on a Wi-Fi whose name the phone hides: which one it is has to be asked',
    {
      phone: { name: '', joined: false },
      device: module({ version: '2.0', inverters: [{ sn: 'MI1', deviceType: 28 }] }),
    },
    { page: '/local/miniInvHome', reached: 'MI1' },
  ],
  [
    'a micro module without devices',
    { device: { ...module({ version: '2.0' }), newParaSetting: { code: 200 } } },
    inverter,
  ],

  [
    'a phone that hides the name of its network, and is there already',
    { phone: { name: '<unknown ssid>', Location: false, joined: false } },
    inverter,
  ],
  [
    'a phone that hides the name of its network, and is elsewhere',
    { phone: { name: '', joined: false, ip: '192.168.1.23' } },
    { failure: 'Unable to connect module' },
  ],
  ['the phone may not use Wi-Fi', { phone: { wifi: false } }, { failure: 'local_noWifiPermission' }],
  ['the phone may not know where it is', { phone: { Location: false } }, { failure: 'OpenLocation' }],
  ['the Wi-Fi is not there', { phone: { joined: false } }, { failure: 'Unable to connect module' }],
  ['the phone never says whether it joined', { phone: { joined: silent } }, { failure: 'Unable to connect module' }],
  ['a module that refuses the probe', { device: { https: { code: 500 } } }, { failure: 'local_moduleRefused' }],
  ['a module that answers the probe with a text', { device: { http: 'N' } }, { failure: 'local_moduleRefused' }],
  ['a silent login', { device: { newParaSetting: silent } }, { failure: 'InvNoResponse' }],
  ['a lost connection before the first data', { device: { ReadRealTimeData: silent } }, { failure: 'InvNoResponse' }],
  ['a password that was changed', { device: { newParaSetting: 'N' } }, asked],
  ['a wrong password', { password: '0000', device: { newParaSetting: 'N' } }, { failure: 'Incorrect password' }],
  [
    'a newer module that counts the attempts',
    { password: '0000', device: { ...module({}), newParaSetting: { code: 401, attempts: 2, lock: 0 } } },
    { password: true, attempts: 2, lock: 0 },
  ],
])('%s', async (_, scene, outcome) => {
  expect((await walk(scene)).outcome).toEqual(outcome)
})

describe('on the way', () => {
  test('each wait has a name, and the session is left for the pages that follow', async () => {
    const { stages } = await walk({
      device: { https: silent, http: { code: 200, data: { inverters: [{ newSafety: 1 }] } } },
    })
    expect(stages).toEqual(['network', 'module', 'login', 'data'])
    expect(sent).toContain(`join Wifi_${NUMBER}`)
    // Without a password of the user's, the module's number serves as the password.
    expect(sent).toContain(`optType=newParaSetting&subOption=pwd&Value=${NUMBER}`)
    // newSafety comes from the first inverter of the probe's answer. The answer has no encryption,
    // and that is stored as 0 instead of being left out.
    expect(Object.fromEntries(sessionStorage as never)).toMatchObject({
      LocalDomain: '1',
      RegSN: NUMBER,
      bdPwd: NUMBER,
      newSafety: '1',
      encryption: '0',
    })
  })

  // The first answer has type 46 at position 1, and the 1 at position 9 puts its serial number at
  // position 2.
  test.each<[string, object, string | null]>([
    ['knows what it is', { SN: 'HB2', Information: [5, 46, 'HB2', '', '', '', '', '', '', 1] }, '46'],
    ['does not say', { SN: 'HB2' }, null],
  ])('the settings of an earlier inverter never open for one that %s', async (_, ReadRealTimeData, type) => {
    localStorage.setItem('inverterType', '33')
    // The old values are put in both storages, since a type left in either one could open the
    // wrong settings.
    for (const [name, value] of Object.entries({ sn: 'HB1', inverterType: '33', setOption: '3' }))
      sessionStorage.setItem(name, value)
    await walk({ device: { ReadRealTimeData } })
    expect(localStorage.getItem('inverterType')).toBe(type)
    expect(['inverterType', 'setOption'].map((name) => sessionStorage.getItem(name))).toEqual([type, null])
    // Without Information rememberInverter stores nothing, so this is null only if the old serial
    // number was removed on the way.
    expect(sessionStorage.getItem('sn')).toBe(type && 'HB2')
  })

  test('a login in another tab changes nothing here', async () => {
    await walk({ device: { ReadRealTimeData: { SN: 'SC1' } } })
    // Tabs share localStorage but not sessionStorage, so writing here acts as the other tab would.
    // The path has to come from this tab's own session.
    localStorage.setItem('EvChanger', '2')
    expect(settingsPath()).toBe('/bdchargerg2home')
  })

  test.each<[string, boolean, Scene]>([
    ['is there already', false, { phone: { name: `"Wifi_${NUMBER}"` } }],
    ['hides where it is', true, { phone: { name: '<unknown ssid>' } }],
    ['hides where it is, and was there before', false, { password: '1234', phone: { name: '' } }],
    ['has left since', true, { password: '1234', phone: { name: '', ip: '192.168.1.5' } }],
    ['has gone to another device', true, { password: '1234', phone: { name: 'Wifi_OTHER' } }],
  ])('a phone that %s joins: %s', async (_, joins, scene) => {
    await walk(scene)
    expect(sent.includes(`join Wifi_${NUMBER}`)).toBe(joins)
  })

  test.each([
    ['192.168.10.57', '1'],
    ['192.168.1.10', '0'],
    ['192.168.100.5', '0'],
    ['10.192.168.10', '0'],
  ])('the address %s leads to place %s', async (ip, place) => {
    await walk({ phone: { ip } })
    expect(sessionStorage.getItem('LocalDomain')).toBe(place)
  })

  test('nothing of an earlier device decides for the next one', async () => {
    // The module in this walk is silent to the probe, so nothing new would overwrite these; they
    // have to be cleared.
    for (const key of ['encryption', 'batterySys', 'isMaster', 'dongleSupport', 'deviceType', 'category'])
      sessionStorage.setItem(key, '1')
    localStorage.setItem('protocolVersion', '1')
    expect((await walk({})).outcome).toEqual(inverter)
    expect(localStorage.getItem('protocolVersion')).toBeNull()
    // Back would else open the settings of an earlier micro inverter.
    expect(['deviceType', 'category'].map((key) => sessionStorage.getItem(key))).toEqual([null, null])
  })

  test('an enciphered module is asked in cipher from then on', async () => {
    play({ device: { ...module({ encryption: 1 }) } })
    const outcome = connect(NUMBER, undefined, () => {})
    await vi.runAllTimersAsync()
    // The plain answer of this stand-in can't be deciphered.
    expect(await outcome).toEqual({ failure: 'InvNoResponse' })
    // The whole body must be Base64. A plain one would fail here, as it has an equals sign after
    // optType and not just at the end.
    expect(sent.at(-1)).toMatch(/^[A-Za-z\d+/]+=*$/)
  })
})
