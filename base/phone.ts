import { beginLeaving } from './stay.ts'

// oxlint-disable-next-line typescript/no-explicit-any -- each event has data of its own
type Data = any
export interface Push {
  event: string
  data?: Data
}

interface Answer {
  responseId?: string
  responseData?: Data
  keepCallback?: boolean
}

interface Channel {
  postMessage(message: unknown): void
}

/** What the app's web view offers: message handlers on iOS, global objects on Android. */
interface Shell {
  webkit?: { messageHandlers?: Record<string, Channel | undefined> }
  nativeJSObject?: Channel
  VexaraJSBridgeAndroid?: Channel
  VexaraJSBridge?: {
    call(event: string, data: Data, callback?: (answer: Data) => void): void
    _handleMessage(answer: Answer): void
  }
  postMessageCallback?: (text: string) => void
  pageMessage?: Channel
}

const shell = globalThis as unknown as Shell
const handler = (name: string) => shell.webkit?.messageHandlers?.[name]
const plain = (data: Data) => JSON.parse(JSON.stringify(data))

const oneWay = () => handler('nativeJSObject') ?? shell.nativeJSObject

let opened = { text: '', at: -Infinity }

/** Whether this opens the same page again within moments: the second of two taps would open it twice. */
function isSecondTap(event: string, text: string) {
  if (!/^(open|jump|alarmSetting)/.test(event)) return false
  const before = opened
  opened = { text, at: performance.now() }
  return text === before.text && opened.at - before.at < 500
}

/** Sends the phone an event. In a plain browser this does nothing. */
export function send(event: string, data?: Data) {
  if (event === 'closePage') beginLeaving()
  const text = JSON.stringify({ event, data })
  if (!isSecondTap(event, text)) oneWay()?.postMessage(text)
}

/** Asks the app for one of its own pages about a device. */
export const toAppPage = (order: string, sn: string) => shell.pageMessage?.postMessage({ order, sn })

const listeners = new Set<(push: Push) => void>()
const waiting = new Map<string, (data: Data) => void>()

/**
 * Called only once something listens. The script that runs ahead of the app has a copy of this file, and must not take
 * the phone's messages from the app.
 */
const listen = () => (shell.postMessageCallback = receive)

/** Takes what the phone says by itself until the returned function is called. */
export function onPush(listener: (push: Push) => void) {
  listen()
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export function receive(text: string) {
  let push: Push
  try {
    push = JSON.parse(text)
  } catch {
    return
  }
  // Some phones answer "requestPermission" under the name "permission".
  const asked = push.event === 'permission' ? 'requestPermission' : undefined
  for (const name of new Set([push.event, push.data?.action, asked])) {
    const answer = waiting.get(name)
    if (answer) opened.at = -Infinity // what had been opened is closed
    waiting.delete(name)
    answer?.(push.data)
  }
  for (const listener of [...listeners]) listener(push)
}

/**
 * Sends the phone an event and waits for its answer: a push that is named like the event, or like `answer`. Of two open
 * questions with the same answer, the older one ends with undefined.
 */
export function ask<T = Data>(event: string, data?: Data, answer = event): Promise<T | undefined> {
  waiting.get(answer)?.(undefined)
  waiting.delete(answer)
  if (!oneWay()) return Promise.resolve(undefined)
  return new Promise((resolve) => {
    listen()
    waiting.set(answer, resolve)
    send(event, data)
  })
}

function installBridge() {
  const callbacks = new Map<string, (answer: Data) => void>()
  let count = 0
  shell.VexaraJSBridge = {
    call(event, data, callback) {
      const message = { event, data: plain(data ?? {}), callbackId: `cb_${++count}_${Date.now()}` }
      if (callback) callbacks.set(message.callbackId, callback)
      const apple = handler('VexaraJSBridgeiOS')
      if (apple) apple.postMessage(message)
      else shell.VexaraJSBridgeAndroid?.postMessage(JSON.stringify(message))
    },
    _handleMessage({ responseId, responseData, keepCallback } = {}) {
      const callback = callbacks.get(responseId ?? '')
      if (!keepCallback) callbacks.delete(responseId ?? '')
      callback?.(responseData)
    },
  }
  return shell.VexaraJSBridge
}

/** Calls the phone's other interface, which numbers its answers. In a plain browser it gives undefined at once. */
export function call<T = Data>(event: string, data?: Data): Promise<T | undefined> {
  const isThere = shell.VexaraJSBridge || handler('VexaraJSBridgeiOS') || shell.VexaraJSBridgeAndroid
  if (!isThere || isSecondTap(event, JSON.stringify({ event, data }))) return Promise.resolve(undefined)
  return new Promise((resolve) => (shell.VexaraJSBridge ?? installBridge()).call(event, data, resolve))
}

export const isApple = () =>
  /iphone|ipad|ipod|ios/i.test(navigator.userAgent) ||
  (navigator.platform === 'MacIntel' && navigator.maxTouchPoints > 1)
