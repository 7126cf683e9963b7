/*
 * Checks how a session begins, either from the encoded payload that the app hands over or from the
 * query of an address, and what the version check offers. The browser globals are stubbed before
 * each test, so the outcome shows in storage, in the mocked `assign` or in the callback that opens
 * a route. Storage is emptied each time, since the tests read what the calls leave there.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { settingCloud } from '../../base/settingCloud.ts'
import { settings } from '../../base/settings.ts'
import { nativeLoginEntry, takeAddress } from './session.ts'
import { offerOf } from './version.ts'

const assign = vi.fn()
beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
  assign.mockClear()
  vi.stubGlobal('location', { href: 'http://127.0.0.1/app/index.html#/x', host: '127.0.0.1', assign })
  vi.stubGlobal('navigator', { userAgent: 'Android' })
  vi.stubGlobal('document', { documentElement: { dataset: {} }, body: { setAttribute() {} } })
})
afterEach(() => vi.unstubAllGlobals())

const stored = (...keys: string[]) => keys.map((key) => localStorage.getItem(key))
/**
 * `btoa` throws on characters beyond Latin-1, so the JSON is percent-encoded first.
 */
const encode = (payload: object) => btoa(encodeURIComponent(JSON.stringify(payload)))

describe('the entry of the app', () => {
  async function enter(payload: object) {
    const open = vi.fn()
    await nativeLoginEntry(encode({ tokenId: 't', userName: 'Ana', ...payload }), open)
    // A page of this front end arrives through the callback, one of the V4 front end through
    // `location.assign`. Whichever was called gives the place.
    return open.mock.calls[0]?.[0] ?? assign.mock.calls[0]?.[0]
  }
  const v4 = 'http://127.0.0.1/app/V4/index.html#'

  // For user type 5, `verFlag` 2 stays here and 3 leads to V4. For user type 1, the language
  // decides between monitoring and news.
  test.each([
    [{ isLocal: true }, '/localin'],
    [{ isHelp: true }, '/Helps'],
    [{ userType: 5, verFlag: 2 }, '/main/home'],
    [{ userType: 5, verFlag: 3 }, `${v4}/main`],
    [{ userType: 1, lang: 'zh_CN' }, `${v4}/agentIndex/monitoring`],
    [{ userType: 1, lang: 'de_DE' }, `${v4}/agentIndex/news`],
  ])('%j leads to %s', async (payload, place) => expect(await enter(payload)).toBe(place))

  test('who goes to a device on site keeps no session', async () => {
    await enter({ isLocal: true, lang: 'de_DE' })
    // The payload did carry a token, "t", but only the language and the role remain.
    expect(stored('lan', 'role', 'tokenId')).toEqual(['de_DE', '5', null])
  })

  test('a server of its own stands in region 1, and no password is kept', async () => {
    await enter({ userType: 1, domain: 'https://eu.vexara.example', passwordapp: 'secret', lang: 'pt_PT' })
    // The server's address goes to `userCenterDomain`, while `domain` becomes "1". Here pt_PT
    // turns into en_US, whereas an address with the same language keeps it.
    expect(stored('domain', 'userCenterDomain', 'lan', 'role')).toEqual([
      '1',
      'https://eu.vexara.example',
      'en_US',
      '3',
    ])
    expect(JSON.stringify([...(localStorage as never), ...(sessionStorage as never)])).not.toContain('secret')
  })

  test('what can not be read is refused', async () => {
    // An empty payload and one that decodes but isn't JSON are told apart by their messages.
    await expect(nativeLoginEntry('', vi.fn())).rejects.toThrow('没有必传参数,参数不能为空')
    await expect(nativeLoginEntry(btoa('no json'), vi.fn())).rejects.toThrow('参数格式不正确')
  })
})

describe('an address', () => {
  test('without token or language changes nothing', async () => {
    await takeAddress({ domain: '0' })
    expect(localStorage.length).toBe(0)
  })

  test('becomes the session, but for what only pages may set', async () => {
    // `bdPwd` is dropped although the address names it, and `domain` is stored as "1" although the
    // address has none.
    await takeAddress({ lang: 'pt_PT', tokenId: 'new', siteId: '7', bdPwd: 'planted', theme: '2' })
    expect(document.documentElement.dataset.theme).toBe('dark')
    expect(stored('lan', 'tokenId', 'siteId', 'bdPwd', 'domain', 'userCenterDomain')).toEqual([
      ...['pt_PT', 'new', '7', null, '1', null],
    ])
  })

  test('in a language that nobody speaks is English', async () => {
    // Plain objects inherit `constructor`, so a lookup with `in` would take it for a language.
    await takeAddress({ lang: 'constructor' })
    expect(stored('lan', 'lanText')).toEqual(['en_US', 'English'])
  })

  test('a new server without a token never gets the old one, and devices are set through the region', async () => {
    localStorage.setItem('tokenId', 'old')
    await takeAddress({ lang: 'en_US', domain: 'https://other.example' })
    expect(stored('userCenterDomain', 'tokenId')).toEqual(['https://other.example', null])
    // The user's server has changed, but the address for setting devices is still that of region
    // 1.
    expect(settingCloud()).toBe(settings.settingClouds[1])
  })
})

test('the version check offers, insists, or stays quiet', () => {
  const store = 'https://download.vexara.example/vexara.apk'
  expect(offerOf({ upFlag: 0, cancelFlag: 1 })).toBeUndefined()
  // The address in the reply isn't a web address, so the store's own is offered instead.
  expect(offerOf({ upFlag: 1, result: { remark: 'New', version: '7', url: 'javascript:alert(1)' } })).toEqual({
    text: 'New',
    version: '7',
    url: store,
  })
  // With `cancelFlag` 1 the update is forced, and `cancelRemark` supplies the text.
  expect(offerOf({ upFlag: 1, cancelFlag: 1, cancelRemark: 'Off', result: {} })).toMatchObject({
    isForced: true,
    text: 'Off',
  })
  const beta = { upFlag: 2, result: { betaRemark: 'Beta', betaVersion: '8' } }
  expect(offerOf(beta)).toMatchObject({ version: '8', otherwise: undefined })
  // The beta is still what is offered, and the forced update waits in `otherwise`.
  expect(offerOf({ ...beta, cancelFlag: 1 })).toMatchObject({ version: '8', otherwise: { isForced: true } })
})
