import { reached } from '../../base/exchange.ts'
import { settings } from '../../base/settings.ts'
import { Told, Unheard, voice } from '../../base/told.ts'
import { cipherVersion, decipher, encipher, setCipherVersion } from './cipher.ts'
import { handleCodeJumps, server } from './session.ts'
import { replyTo } from './early.ts'
import { getHeadersByChannel } from './headers.ts'

export type Fields = Record<string, unknown>

export interface RequestOptions {
  params?: Fields
  /** `showError: 'false'` keeps a failure from being shown. */
  headers?: Fields
  /** For a file: the call then resolves with status, headers and data. */
  responseType?: 'blob'
  signal?: AbortSignal
}

interface Envelope {
  success?: boolean
  result?: unknown
  message?: string | null
  code?: number
  tokenMsg?: string
  data?: string
}

const filled = (fields: Fields) => Object.entries(fields).filter(([, value]) => value != null && value !== '')

const formText = (fields: Fields) =>
  Object.entries(fields)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value ?? ''))}`)
    .join('&')

/** Query and body as they are sent. While the cipher is on, the `params` of a post are left out. */
function wire(method: string, type: string, params: Fields, body: unknown) {
  const form = type.includes('application/x-www-form-urlencoded')
  const text = body instanceof FormData ? body : form ? formText(body as Fields) : JSON.stringify(body)
  if (!cipherVersion()) return { query: formText(Object.fromEntries(filled(params))), text }
  const requestId = Math.floor(Math.random() * 2 ** 32)
    .toString(16)
    .padStart(8, '0')
  const stamp = { timeStamp: Date.now(), requestId }
  const data = encipher(method === 'GET' ? JSON.stringify({ ...params, ...stamp }) : formText(stamp))
  const hidden = typeof text === 'string' && { data: encipher(text) }
  return { query: formText({ data }), text: hidden ? (form ? formText(hidden) : JSON.stringify(hidden)) : text }
}

/** Changes that have no reply yet. When the same one is sent again, the first is aborted and resolves with nothing. */
const changes = new Map<string, AbortController>()

function beginChange(key: string) {
  const mine = new AbortController()
  changes.get(key)?.abort()
  changes.set(key, mine)
  return { signal: mine.signal, end: () => void (changes.get(key) === mine && changes.delete(key)) }
}

async function read(reply: Response): Promise<Envelope> {
  const body: Envelope = (await reply.json().catch(() => null)) ?? {}
  if (body.code === 406) setCipherVersion(reply.headers.get('crytoVer'))
  else if (cipherVersion() && body.data)
    try {
      return JSON.parse(decipher(body.data))
    } catch {} // the reply wasn't enciphered
  return body
}

async function exchange(
  method: 'GET' | 'POST',
  path: string,
  options: RequestOptions,
  body?: unknown,
): Promise<unknown> {
  const type = String(options.headers?.['Content-Type'] ?? 'application/json')
  const { query, text } = wire(method, type, options.params ?? {}, body)
  const headers = new Headers()
  const set = {
    'Content-Type': type,
    crytoVer: cipherVersion(),
    ...options.headers,
    ...getHeadersByChannel(path, options.headers?.platform),
  }
  for (const [name, value] of filled(set)) headers.set(name, String(value))
  if (text instanceof FormData) headers.delete('Content-Type') // the browser adds the boundary

  const change = !cipherVersion() && /\/(edit|add)/.test(path) && beginChange([method, path, query, text].join(' '))
  const signal = change ? change.signal : options.signal
  let isAnswered = false
  try {
    const url = `${server()}${settings.channelPrefix}${path}${query && `?${query}`}`
    const reply = await replyTo(JSON.stringify([method, path, options.params, body]), () =>
      reached(fetch(url, method === 'GET' ? { headers, signal } : { method, headers, signal, body: text })),
    )
    if (signal?.aborted) return null
    if (!reply.ok) throw new Told(reply.statusText)
    if (options.responseType === 'blob' && !reply.headers.get('Content-Type')?.includes('json'))
      return { status: reply.status, headers: reply.headers, data: await reply.blob() }
    const envelope = await read(reply)
    isAnswered = envelope.success !== undefined
    handleCodeJumps(envelope.code, envelope)
    // Undefined would mean that there is no reply yet.
    if (envelope.success) return envelope.result ?? null
    throw new Told(envelope.message ?? '')
  } catch (error) {
    if (signal?.aborted) return null
    const message = voice.fail(error instanceof Told ? error.message : '', options.headers?.showError === 'false')
    throw new (isAnswered ? Told : Unheard)(message)
  } finally {
    if (change) change.end()
  }
}

export const request = {
  get: <T>(path: string, options: RequestOptions = {}) => exchange('GET', path, options) as Promise<T>,
  post: <T>(path: string, body: unknown, options: RequestOptions = {}) =>
    exchange('POST', path, options, body ?? {}) as Promise<T>,
}
