/*
 * Runs the phone module against fake channels on the global object, which record what is posted or
 * answer it through `receive`. The one-way channel matches answers to questions by name, the
 * bridge by a numbered id, and both are covered. The last opening, the waiting questions and the
 * listeners belong to the module and outlive a test; only stubbed globals are reset in between.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ask, call, onPush, receive, send } from './phone.ts'

afterEach(() => vi.unstubAllGlobals())

test('a plain browser answers at once, with nothing', async () => {
  send('closePage')
  expect(await ask('getDeviceInfo')).toBeUndefined()
  expect(await call('cache', { action: 'get', key: 'a' })).toBeUndefined()
})

test('two taps open one page, but what closes pages or says something else always goes out', () => {
  vi.useFakeTimers()
  const sent: string[] = []
  vi.stubGlobal('nativeJSObject', { postMessage: (text: string) => sent.push(text) })
  const open = (targetUrl: string) => send('openUrl', { targetUrl })
  for (const url of ['a', 'a', 'b']) open(url)
  for (const type of [1, 1]) send('closePage', { type })
  // 1000 ms exceed the 500 ms in which the same opening counts as a second tap, so this b goes out
  // although b was also the last one opened.
  vi.advanceTimersByTime(1000)
  open('b')
  vi.useRealTimers()
  expect(sent.map((text) => JSON.parse(text).data.targetUrl ?? 'close')).toEqual(['a', 'b', 'close', 'close', 'b'])
})

test('a page of the phone that was closed at once can be opened again at once', async () => {
  vi.stubGlobal('nativeJSObject', {
    postMessage: () => queueMicrotask(() => receive(JSON.stringify({ event: 'jumpToDongleScan', data: {} }))),
  })
  // The answer sets the time of the last opening to -Infinity. Without that, the second question
  // would be dropped as a second tap and its promise would stay pending.
  for (const _ of [1, 2]) expect(await ask('jumpToDongleScan')).toEqual({})
})

test('two taps on an address or on the alarm settings open one page', () => {
  const sent: string[] = []
  const phone = { postMessage: (text: string) => sent.push(JSON.parse(text).event) }
  vi.stubGlobal('navigator', { userAgent: 'Android' })
  vi.stubGlobal('nativeJSObject', phone)
  vi.stubGlobal('VexaraJSBridgeAndroid', phone)
  for (const _tap of [1, 2]) void call('openPhoneMap', { place: 'Sonnenweg 7' })
  for (const _tap of [1, 2]) send('alarmSetting', { stationId: '100001' })
  for (const _time of [1, 2]) void call('cache', { action: 'get', key: 'a' })
  expect(sent).toEqual(['openPhoneMap', 'alarmSetting', 'cache', 'cache'])
})

test('questions find their answers by event or by action, the newest alone', async () => {
  const sent: unknown[] = []
  vi.stubGlobal('nativeJSObject', { postMessage: (text: string) => sent.push(JSON.parse(text)) })
  const first = ask('permission', { type: 'WIFI' }, 'requestPermission')
  // Both wait under `requestPermission`, so this one ends the first with undefined at once.
  const second = ask('permission', { type: 'Location' }, 'requestPermission')
  const heard: string[] = []
  const stop = onPush((push) => heard.push(push.event))
  receive('no json')
  receive(JSON.stringify({ event: 'permission', data: { action: 'requestPermission', result: true } }))
  stop()
  receive(JSON.stringify({ event: 'later' }))
  expect(await first).toBeUndefined()
  expect(await second).toMatchObject({ result: true })
  expect(heard).toEqual(['permission'])
  expect(sent).toHaveLength(2)
})

test('calls on both platforms carry an id of their own', async () => {
  const calls: { callbackId: string; event: string }[] = []
  // The bridge that `call` installed in an earlier test is no stub and survives the reset. With it
  // hidden, a new one is installed that counts from 1.
  vi.stubGlobal('VexaraJSBridge', undefined)
  vi.stubGlobal('webkit', { messageHandlers: { VexaraJSBridgeiOS: { postMessage: (m: never) => calls.push(m) } } })
  const answers = [call('cache', { key: 'a' }), call('cache', { key: 'b' })]
  expect(new Set(calls.map((one) => one.callbackId)).size).toBe(2)
  expect(calls[0]!.callbackId).toMatch(/^cb_1_\d+$/)
  const bridge = (globalThis as never as { VexaraJSBridge: { _handleMessage(answer: object): void } }).VexaraJSBridge
  bridge._handleMessage({ responseId: 'unknown', responseData: 0 })
  // Answered in reverse order: the id, not the order, leads 2 to the second call.
  bridge._handleMessage({ responseId: calls[1]!.callbackId, responseData: 2 })
  bridge._handleMessage({ responseId: calls[0]!.callbackId, responseData: 1 })
  expect(await Promise.all(answers)).toEqual([1, 2])
})
