/*
 * Checks both directions of the byte frames by position: requests built by `groupPackaging` are
 * unpacked into numbers, and replies put together by hand are given to `datProcessing`. The
 * replies need their own builder because the module under test only packs requests. No state
 * passes between the cases, and only the random control domain differs from one frame to the next,
 * so it is compared for being different, never for its value.
 */
import { describe, expect, test } from 'vitest'
import { calculateCRC16, datProcessing, groupPackaging } from './frames.ts'

const bytes = (text: string) => Array.from(atob(text), (char) => char.charCodeAt(0))
const ascii = (text: string) => Array.from(text, (char) => char.charCodeAt(0))
const device = { category: 2, deviceType: 28, sn: 'MI28A000000001' }

/** A reply as the device sends it: 29 bytes of head, then control word, optional fields, domain. */
const reply = (control: number, optional: number, kind: number, payload: number[], state = [0, 0]) =>
  btoa(
    String.fromCharCode(
      ...[...Array(29).fill(0), control, ...Array(optional).fill(7)],
      ...[payload.length + 5, 0, kind, ...state, 0, 0, ...payload, 0xaa, 0xbb],
    ),
  )

// These nine digits are the customary check input for CRCs. The result depends on polynomial,
// start value and bit order alike, so a change to one of them shows here.
test('checksum of the standard input', () => {
  expect(calculateCRC16(ascii('123456789'))).toBe('FEE8')
})

describe('a request', () => {
  test('is a read frame of 69 bytes that ends in its own checksum', () => {
    const frame = bytes(groupPackaging({ ...device, bDataDomain: [1, 0, 0] }))
    // 2 start bytes, 2 of length, 4 of head, 21 of serial number, 1 control word, 32 of control
    // domain, 2 of domain length, 3 of domain and 2 of checksum make 69.
    expect(frame).toHaveLength(69)
    expect(frame.slice(0, 8)).toEqual([0x24, 0x24, 69, 0, 0x08, 0x04, 2, 28])
    // The 14 characters are filled up with seven zeros to 21, which keeps the control word at
    // index 29.
    expect(frame.slice(8, 30)).toEqual([...ascii('MI28A000000001'), 0, 0, 0, 0, 0, 0, 0, 0x04])
    expect(frame.slice(62, 67)).toEqual([3, 0, 1, 0, 0])
    expect(parseInt(calculateCRC16(frame.slice(0, 67)), 16)).toBe(frame[67]! * 256 + frame[68]!)
    // The control domain is new each time.
    expect(bytes(groupPackaging({ ...device, bDataDomain: [1, 0, 0] })).slice(30, 62)).not.toEqual(frame.slice(30, 62))
  })

  test('cuts a serial number after 21 characters', () => {
    const frame = bytes(groupPackaging({ ...device, sn: 'ABCDEFGHIJKLMNOPQRSTUVWXY', bDataDomain: [1, 0, 0] }))
    expect(frame.slice(8, 30)).toEqual([...ascii('ABCDEFGHIJKLMNOPQRSTU'), 0x04])
  })

  // 300 is 44 + 1 * 256, so it goes out as 44, 1. 65536 no longer fits in two bytes and takes
  // four, which raises the inner length from 7 to 9.
  test.each([
    [[{ reg: 97, data: 1 }], [2, 7, 0, 1, 97, 0, 2, 0, 1, 0]],
    [[{ reg: 30, data: 300 }], [2, 7, 0, 1, 30, 0, 2, 0, 44, 1]],
    [[{ reg: 1, data: '0701' }], [2, 7, 0, 1, 1, 0, 2, 0, 1, 7]],
    [[{ reg: 5, data: 65536 }], [2, 9, 0, 1, 5, 0, 4, 0, 0, 0, 1, 0]],
    [
      [
        { reg: 5, data: 2 },
        { reg: 6, data: 3 },
      ],
      [2, 13, 0, 2, 5, 0, 2, 0, 2, 0, 6, 0, 2, 0, 3, 0],
    ],
  ])('writes %j', (setData, domain) => {
    const frame = bytes(groupPackaging({ ...device, setData }))
    expect(frame.slice(62, -2)).toEqual([domain.length, 0, ...domain])
  })

  test('refuses what does not fit', () => {
    expect(() => groupPackaging({ ...device, setData: [{ reg: 5, data: 2 ** 32 }] })).toThrow('too large to fit')
    expect(() => groupPackaging({ ...device, setData: [{ reg: 5, data: -1 }] })).toThrow()
  })
})

describe('a reply', () => {
  test('gives live words, low byte first, a single last byte too', () => {
    expect(datProcessing(reply(0x04, 32, 129, [1, 2, 3, 0, 5]))).toMatchObject({ code: 0, data: [513, 3, 5] })
  })

  test('skips the optional fields that its control word announces', () => {
    // 0x05 sets bits 0 and 2, for 1 + 32 bytes. 0x3f sets all six, for 1 + 21 + 32 + 4 + 4 + 6 =
    // 68.
    expect(datProcessing(reply(0x05, 33, 129, [9, 0])).data).toEqual([9])
    expect(datProcessing(reply(0x3f, 68, 129, [9, 0])).data).toEqual([9])
  })

  test('lists the alarms that are still there', () => {
    // The leading 3 counts pairs of alarm and state. Alarm 5 has state 0x80 and is left out.
    expect(datProcessing(reply(4, 32, 131, [3, 11, 0, 5, 0x80, 40, 1])).errorlist).toEqual([11, 40])
    expect(datProcessing(reply(4, 32, 131, []))).toMatchObject({ code: 0, errorlist: [] })
  })

  test('tells serial number and versions, of the device or of its module', () => {
    // The versions are read at fixed places: 2 and 15 stand at 23 and 24, and after 25 zeros 3 and
    // 4 stand at 50 and 51.
    const facts = [...ascii('MI28A0000000010000000'), 0, 0, 2, 15, ...Array(25).fill(0), 3, 4]
    expect(datProcessing(reply(4, 32, 130, facts)).Information).toEqual({
      Invertersn: 'MI28A0000000010000000',
      DSPVersion: '002.15',
      SecDSPVersion: '003.04',
    })
    expect(datProcessing(reply(4, 32, 130, [0, ...ascii('V1.023')]), 2).molInformation.WiFiVersion).toBe('V1.023')
  })

  test.each([
    undefined,
    '',
    'not base64!',
    btoa('short'),
    reply(4, 32, 129, [], [0, 1]),
    reply(4, 32, 129, [], [1, 0]),
  ])('that failed never counts as success: %s', (text) => expect(datProcessing(text).code).not.toBe(0))
})
