/*
 * Checks how a frame with grid standards becomes the codes to offer, first by decoding frames
 * built here, then through the request to the dongle with `fetch` stubbed.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { askNationStandards, offerIn } from './nationStandards.ts'

/**
 * Fifty filler bytes put the first entry at offset 50, where `offerIn` reads the current standard.
 * A pair then fills 54 and 55, so the list starts at 56, and the closing pair is cut off as the
 * checksum.
 */
const frame = (...entries: number[]) => btoa(String.fromCharCode(...Array.from({ length: 50 }, () => 7), ...entries))
/**
 * Nation and standard, each with its low byte first: 256 * 39 + 1 = 0x2701.
 */
const estonia = [39, 0, 1, 0]
const austria = [7, 0, 1, 0]
/** What stands before and after the list. */
const pair = [9, 9]

/** The standard that the device follows stands in its list, once, and nations stay together. */
test.each([
  ['', [], undefined],
  ['no base64!', [], undefined],
  [frame(...estonia, ...pair, 1), [], undefined],
  [frame(...estonia, ...pair, ...pair), [0x2701], 0x2701],
  [frame(...estonia, ...pair, ...austria, ...estonia, 5, 5, 5, ...pair), [0x0701, 0x2701], 0x2701],
  [frame(...austria, ...pair, ...estonia, 7, 0, 2, 0, 39, 0, 2, 0, ...pair), [0x0701, 0x0702, 0x2701, 0x2702], 0x0701],
  [frame(0, 1, 2, 0, ...pair, ...estonia, ...pair), [0x2701], undefined],
])('%s offers %j', (text, codes, current) => expect(offerIn(text)).toEqual({ codes, current }))

afterEach(() => {
  vi.unstubAllGlobals()
  sessionStorage.clear()
  localStorage.clear()
})

test('the dongle is asked for the list of its inverter, unless there is none', async () => {
  const buf = frame(...estonia, ...pair, ...austria, ...pair)
  const fetched = vi.fn(async (_address: string, _request: RequestInit) =>
    Response.json({ code: 200, data: { result: [{ buf }] } }),
  )
  vi.stubGlobal('fetch', fetched)
  sessionStorage.setItem('bdPwd', '1234')
  localStorage.setItem('sn', 'HK24')
  expect(await askNationStandards()).toEqual({ codes: [0x0701, 0x2701], current: 0x2701 })
  expect(fetched.mock.lastCall![1].body).toBe('optType=getSafetyList&pwd=1234&Data={"InverterSN":["HK24"]}')

  // With this flag the known standards are returned without a request, so the count of calls stays
  // at one.
  sessionStorage.setItem('newSafety', '0')
  expect((await askNationStandards()).codes).toContain(0x0901)
  expect(fetched).toHaveBeenCalledOnce()
})
