/*
 * Checks the frames byte by byte, then the exchanges of link.ts against an invented radio. The
 * radio notes each frame in hex, reports it as sent and pushes the next entry of answers as the
 * phone would; an undefined entry is silence.
 */
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest'
import { analyseData, read, setRegisterResult, setTime } from './frames.ts'

// Test files share their modules, so they are loaded again here, without toasts, which need a page.
vi.resetModules()
vi.doMock('../../base/toast.ts', () => ({ toast: vi.fn() }))
const { receive } = await import('../../base/phone.ts')
const { setWords } = await import('../../base/words.ts')
const { readInfo, unlock, writeRegister, writeTime } = await import('./link.ts')
setWords({ ble_busy: 'Busy', ble_gone: 'Gone', InvNoResponse: 'Silent' })
afterAll(() => {
  vi.doUnmock('../../base/toast.ts')
  vi.resetModules()
})

const hex = (frame: ArrayLike<number>) => Array.from(frame, (byte) => byte.toString(16).padStart(2, '0')).join(' ')

test('frames stand on the air as the inverter knows them', () => {
  // 0xaa + 0x55 + 7 + 1 + 5 = 268 = 0x010c, with the low byte first.
  expect(hex(read('info'))).toBe('aa 55 07 01 05 0c 01')
  expect(hex(read('live').slice(5))).toBe('17 01')
  expect(hex(read('settings').slice(5))).toBe('21 01')
  // Date counts months from 0, so 4 is May and goes out as 05. The year is 2024 % 100 = 24 = 0x18.
  expect(hex(setTime(new Date(2024, 4, 1, 13, 45, 9)).slice(0, 11))).toBe('aa 55 13 02 02 18 05 01 0d 2d 09')
  // 11 bytes hold (11 - 7) >> 1 = 2 words: 0x2c + 256 * 1 = 300, and 7. The two 9s stand in the
  // place of the checksum.
  expect(analyseData(Uint8Array.of(0xaa, 0x55, 11, 0, 0, 0x2c, 1, 7, 0, 9, 9))).toEqual([300, 7])
})

/**
 * A length other than the true 7 makes the answer a broken one.
 */
const state = (code: number, length = 7) => [0xaa, 0x55, length, 0, code, 0, 0]

test.each([
  [state(0), 0],
  [state(128), 1],
  [state(137), 2],
  [state(128, 9), 0],
])('%j to a write means %i', (frame, result) => expect(setRegisterResult(Uint8Array.from(frame))).toBe(result))

const sent: string[] = []
let answers: (number[] | undefined)[]
beforeEach(() => {
  vi.useFakeTimers()
  sessionStorage.clear()
  // Without it an exchange fails as Gone before anything is sent.
  sessionStorage.setItem('device_id', 'D')
  sent.length = 0
  vi.stubGlobal('VexaraBluetooth', {
    writeWithoutResponse(_d: string, _s: string, _c: string, frame: ArrayBuffer, done: () => void) {
      sent.push(hex(new Uint8Array(frame)))
      done()
      // The answer arrives while the write call still runs. That works because exchange sets hear
      // before it writes.
      const answer = answers.shift()
      if (answer) receive(JSON.stringify({ event: 'publicNotify', data: { frame: answer } }))
    },
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('an inverter says who it is', async () => {
  const info = new Uint8Array(47)
  info.set([0xaa, 0x55, 47])
  info.set(new TextEncoder().encode('H1 '), 5)
  // 0x88 + 256 * 0x13 = 136 + 4864 = 5000.
  info.set([0x88, 0x13], 33)
  info[43] = 15
  answers = [[...info]]
  expect(await readInfo()).toMatchObject({ ratedPower: 5000, inverterType: 15 })
  expect(localStorage.getItem('inverterType')).toBe('15')
})

test('only what fits into a frame is sent, and only an answer is a yes', async () => {
  answers = [state(128), state(0), state(130)]
  // 300 doesn't fit into a byte, so no frame is made and no answer is used up.
  expect(await writeRegister(29, 300)).toBe(false)
  expect(sent).toEqual([])
  expect([await writeRegister(29, 44), await unlock(0, 12), await writeTime(new Date())]).toEqual([true, false, true])
  expect(sent[0]).toMatch(/^aa 55 09 09 1d 00 2c/)
})

test('after silence the inverter is connected anew, for its late answer would count for the next question', async () => {
  answers = [undefined]
  // The expectation is attached before time moves on, or the rejection would count as unhandled.
  const asked = expect(writeRegister(29, 1)).rejects.toThrow('Silent')
  await expect(writeRegister(29, 2)).rejects.toThrow('Busy')
  await vi.advanceTimersByTimeAsync(5000)
  await asked
  // The silence has removed device_id, so this write never reaches the radio.
  await expect(writeRegister(29, 3)).rejects.toThrow('Gone')
  expect(sent).toHaveLength(1)
})
