/*
 * Tests the paths that the table of lines and the routes give: where the settings of a device type
 * begin, which page the common hub opens, and where a route's guard sends a device that doesn't
 * belong there. The last test compares all lines and routes with each other, so a new line has to
 * fit in with the rest.
 */
import { beforeEach, expect, test } from 'vitest'
import { addressesOf, entryOf, hubPage, lineOf, lines, startOf } from './lines.ts'
import routes from './routes.ts'

beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
})

// Types are found as numbers and as text, since storage holds text. Without a type, or for one
// like 7, the general settings page is the start.
test.each([
  [46, '/dorvisapollvset', '/bddorvisapollvset'],
  ['33', '/BelkoWendraLVset', '/bdBelkoWendraLVset'],
  [14, '/belkohybridg4set', '/bdbelkohybridg4set'],
  [41, '/dorvihybridg5set', '/bddorvihybridg5set'],
  [27, '/miniInv', '/bdinverter-setting'],
  [7, '/inverter-setting', '/bdinverter-setting'],
  [null, '/inverter-setting', '/bdinverter-setting'],
])('settings of type %s begin at %s and %s', (type, cloud, local) => {
  expect([entryOf(type, false), entryOf(type, true)]).toEqual([cloud, local])
})

/** The basic page that the common hub opens: with register pass-through, and without. */
test.each([
  [3, '/dorvihybridg3basicPT', '/dorvihybridg3basic'],
  [6, '/belko20k30kbasicPT', '/belko20k30kbasic'],
  [8, '/dorviboostprobasic', undefined],
  [38, '/kavriesshbbasic2', undefined],
  [101, '/belkobigbasic', undefined],
  [46, undefined, undefined],
])('the common hub opens type %s at %s or %s', (type, passThrough, older) => {
  // hubPage chooses the page by whether registers can be passed through. Where it names none, the
  // result stays undefined and startOf isn't asked.
  const line = lineOf(type)!
  const pathOf = (pass: boolean) => {
    const word = hubPage(line, 'basic', pass)
    return word && startOf(line, false, word, type)
  }
  expect([pathOf(true), pathOf(false)]).toEqual([passThrough, older])
})

test('the gerrowin edition starts some lines at paths of its own, but only through the cloud', () => {
  localStorage.setItem('odm', 'gerrowin')
  expect([entryOf(14, false), entryOf(15, false), entryOf(14, true)]).toEqual([
    '/inverter14Set',
    '/inverter15Set',
    '/bdbelkohybridg4set',
  ])
  // One line holds both types, so startOf needs the type as well: only 100 has a path of its own
  // in this edition.
  const big = lineOf(100)!
  expect([100, 101].map((type) => startOf(big, false, 'basic', type))).toEqual(['/inverter100basic', '/belkobigbasic'])
})

// True lets the page open, and a path sends the user to the start of the type in hand. An empty
// type passes, as nothing contradicts the page. For type 7 the transport decides too: "1" fits the
// page ending in PT, and "0" doesn't.
test.each([
  ['/bdBelkoWendraLVsetlist', '', '', true],
  ['/bdBelkoWendraLVsetlist', '33', '1', true],
  ['/bdBelkoWendraLVsetlist', '46', '1', '/bddorvisapollvset'],
  ['/bdBelkoWendraLVsetlist', '7', '1', '/bdinverter-setting'],
  ['/belkogreshbasicPT', '7', '1', true],
  ['/belkogreshbasicPT', '7', '0', '/inverter-setting'],
  ['/belkogreshbasic', '7', '1', '/inverter-setting'],
  ['/belkogreshbasic', '7', '', true],
])('%s with type "%s" in hand, spoken to by "%s": %s', (at, type, transport, found) => {
  sessionStorage.setItem('inverterType', type)
  sessionStorage.setItem('transportType', transport)
  const { beforeEnter } = routes.find(({ path }) => path === at) as { beforeEnter: unknown }
  // beforeEnter can be one guard or a list of them, and flat() makes both a list. The first one is
  // called without a route, so it can judge only by what is stored.
  const [check] = [beforeEnter].flat() as [() => unknown]
  expect(check()).toBe(found)
})

test('every line has the key of its folder, types of its own, and one spelling of each path', () => {
  const folders = Object.keys(import.meta.glob('../models/*/line.ts')).map((file) => file.split('/')[2])
  // The order counts as well: lines has to follow the order in which the glob lists the folders.
  expect(lines.map(({ key }) => key)).toEqual(folders)
  const types = lines.flatMap((line) => line.types)
  // Keeps a type that already occurred earlier in the list, so a failure names the types that two
  // lines claim.
  expect(types.filter((type, index) => types.indexOf(type) < index)).toEqual([])
  const paths = [...new Set([...routes, ...lines.flatMap(addressesOf)].map(({ path }) => path))]
  const spelt = paths.map((path) => path.toLowerCase())
  // The Set has already removed exact repeats. What is found here are paths that differ only in
  // upper and lower case.
  expect(paths.filter((_, index) => spelt.indexOf(spelt[index]!) < index)).toEqual([])
  // As other front ends write them.
  const known =
    '/bdbelkohybrid5060kwsetList /belkohybrid5060kwsetlist /inverter14list /inverter5superPT /kavriesshbadvanced2'
  expect(paths).toEqual(expect.arrayContaining(known.split(' ')))
})
