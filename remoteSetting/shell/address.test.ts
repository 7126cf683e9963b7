/*
 * Tests what store keeps of an address: which parameters it takes, when it drops those of an
 * earlier device or server, and how it settles the edition. Each test opens made-up addresses one
 * after the other and then looks at both storages, as later calls depend on what earlier ones left
 * there.
 */
import { beforeEach, expect, test } from 'vitest'
import { settingCloud } from '../../base/settingCloud.ts'
import { settings } from '../../base/settings.ts'
import { keep, known } from '../../base/storage.ts'
import { inHand } from '../../device/inHand.ts'
import { store } from './address.ts'

const open = (query: string) => store(`http://127.0.0.1/index.html#/inverter?${query}`)
/**
 * Gives a pair for each name, the shared storage first and the session second, with null where
 * there is no entry.
 */
const kept = (...names: string[]) => names.map((name) => [localStorage.getItem(name), sessionStorage.getItem(name)])

beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
})

test('an address brings the session, but nothing that pages own', () => {
  sessionStorage.setItem('sn', 'AB')
  sessionStorage.setItem('setOption', '1')
  open(
    'tokenId=ab=c&lang=de_DE&sn=%41%42&bad=%E0%A4%A&wifiSn=null&setOption=3&showAll=1&bdPwd=x&safety=9&setFrom=//evil',
  )
  expect(kept('tokenId', 'lang', 'sn', 'bad', 'wifiSn')).toEqual([
    ['ab', 'ab'],
    ['de_DE', 'de_DE'],
    ['AB', 'AB'],
    ['%E0%A4%A', '%E0%A4%A'],
    [null, null],
  ])
  // The level stays at the 1 that was there before: the address can't raise it to 3, and its sn
  // decodes to AB, the device already in hand, so it isn't dropped either.
  expect(kept('setOption', 'showAll', 'bdPwd', 'safety', 'setFrom')).toEqual([
    [null, '1'],
    ...Array.from({ length: 4 }, () => [null, null]),
  ])
})

test.each(['gridStandards14', 'readModeJson_2_29', 'eccUseSafety_W1', 'CV'])('no address brings %s', (name) => {
  open(`${name}=*`)
  expect(kept(name)).toEqual([[null, null]])
})

test.each(['domain', 'apiHost'])(
  'a server that comes without a token, as %s, never receives the stored one',
  (name) => {
    // Token and server arrive together here. The old token is cleared before the new parameters
    // are stored, so the new one survives. Naming the same server again changes nothing, but
    // another server without a token empties it.
    open(`tokenId=secret&${name}=https://cloud.example`)
    open(`${name}=https://cloud.example&lang=en_US`)
    expect(kept('tokenId')).toEqual([['secret', 'secret']])
    open(`${name}=https://other.example`)
    expect(kept('tokenId')).toEqual([[null, null]])
  },
)

test('an address that names another device leaves nothing of the one before', () => {
  open('sn=A&wifiSn=WA&inverterType=46&transportType=1')
  // The same sn again keeps what is known of the device, even if the address doesn't repeat it.
  open('sn=A&lang=en_US')
  expect(kept('wifiSn', 'inverterType')).toEqual([
    ['WA', 'WA'],
    ['46', '46'],
  ])
  open('sn=B&inverterType=15')
  expect(kept('sn', 'wifiSn', 'inverterType', 'transportType')).toEqual([
    ['B', 'B'],
    [null, null],
    ['15', '15'],
    [null, ''],
  ])
  sessionStorage.clear()
  open('sn=C')
  expect(kept('sn', 'inverterType')).toEqual([
    ['C', 'C'],
    [null, ''],
  ])
})

test('a web view goes on with what the last one has left, and hears of nothing that another leaves later', () => {
  keep(localStorage, { inverterType: '46', siteId: '7' })
  open('lang=en_US')
  // Plays another web view that writes to the shared storage. The first view has its own copies in
  // the session by now, so type 46 and site 7 still count.
  keep(localStorage, { inverterType: '33', siteId: '8', domain: 'https://other.example' })
  expect(inHand().inverterType).toBe('46')
  expect(known('siteId')).toBe('7')
  expect(settingCloud()).toBe(settings.settingClouds[1])
  open('sn=A')
  localStorage.setItem('inverterType', '33')
  open('lang=en_US')
  expect(inHand().inverterType).toBe('')
})

// The later of the two parameters wins, so gerrowin followed by number 1 ends as prennik. A name
// that isn't in the list is kept without a number, and without either parameter the edition of the
// settings is stored.
test.each([
  ['', 'vexara', '0'],
  ['websiteType=', 'vexara', '0'],
  ['websiteType=17', 'hasperin', '17'],
  ['odm=PLUMVETT', 'PLUMVETT', '16'],
  ['odm=gerrowin&websiteType=1', 'prennik', '1'],
  ['odm=unheard', 'unheard', null],
  ['websiteType=x', null, 'x'],
])('the edition of "%s" is %s, %s', (query, odm, websiteType) => {
  open(query)
  expect(kept('odm', 'websiteType')).toEqual([
    [odm, odm],
    [websiteType, websiteType],
  ])
})
