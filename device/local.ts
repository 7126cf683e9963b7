import { exchange } from '../base/exchange.ts'
import { settings } from '../base/settings.ts'
import { keep, readJson, session } from '../base/storage.ts'
import { Told } from '../base/told.ts'

export type Fields = Record<string, unknown>

const FORM = 'application/x-www-form-urlencoded'

/** Which address works, http or https, was found out when the phone joined the device's Wi-Fi. */
function target(optType: unknown, patience = 0) {
  const { plain, secure, other } = settings.device
  if (session('LocalDomain') === '2') return { address: secure, patience: 20_000 }
  const address = session('LocalDomain') === '1' ? plain : other
  return { address, patience: optType === 'getModuleInfo' ? 5_000 : patience || 10_000 }
}

/** An ampersand would end the value. Within JSON it can be escaped. */
const valueText = (value: unknown) => String(value).replace(/^\{.*/s, (json) => json.replace(/&/g, '\\u0026'))

/** The device doesn't decode values: only the names are encoded. */
const form = (body: Fields) =>
  Object.entries(body)
    .map(([name, value]) => `${encodeURIComponent(name)}=${valueText(value)}`)
    .join('&')

async function post(text: string, { address, patience }: ReturnType<typeof target>, type?: string): Promise<unknown> {
  // Loaded only when needed, because it is large.
  const cipher = session('encryption') === '1' && (await import('./cipher.ts')).cipherOf(session('RegSN'))
  const body = cipher ? cipher.encrypt(text) : text
  const headers: HeadersInit = type ? { 'Content-Type': type } : {}
  const answer = await exchange(address, { method: 'POST', body, headers }, patience, (reply) => reply.text())
  const said = cipher ? cipher.decrypt(answer) : answer
  const read = readJson(said)
  return read === undefined ? said : read
}

const ask = (body: Fields, patience?: number) => post(form(body), target(body.optType, patience), FORM)

/** An encrypted session expires: the device wants its password again, and gives out a new token. */
async function localLoginAgain() {
  const reply = await ask({ optType: 'newParaSetting', subOption: 'pwd', Value: session('bdPwd') })
  const { code, data } = (reply ?? {}) as { code?: number; data?: { token?: string } }
  if (code === 200) keep(localStorage, { moduleToken: data?.token })
  // The password has changed. After too many tries with the old one the device would lock itself.
  else if (code) keep(sessionStorage, { bdPwd: undefined })
  return code === 200
}

async function askLoggedIn(body: Fields, patience?: number): Promise<unknown> {
  const answer = await ask(body, patience)
  const hasEnded = session('encryption') === '1' && (answer as { code?: number } | null)?.code === 401
  // A refused password isn't tried again: after too many tries the device would lock itself.
  if (!hasEnded || body.subOption === 'pwd') return answer
  return session('bdPwd') && (await localLoginAgain()) ? ask(body, patience) : answer
}

/** The serial number in a device's live data. */
export const serialOf = (live: { SN?: string; sn?: string } | null) => String(live?.SN ?? live?.sn ?? '')

const liveData = 'ReadRealTimeData'

/**
 * All devices have the same address, and some the same password. As phones change from one Wi-Fi to another by
 * themselves, live data tell every few seconds whether it is still the one that was `met` that answers.
 */
export function recognition(met: () => string) {
  let at = -Infinity
  return {
    isOld: () => Date.now() - at > 5000,
    /** Gives the device's number. Throws if it is another device. */
    recognise(live: unknown) {
      const sn = serialOf(live as { SN?: string } | null)
      if (met() && sn && met() !== sn) throw new Told('Another device')
      at = Date.now()
      return sn
    },
  }
}
const { isOld, recognise } = recognition(() => session('metSn'))

/** Asks the device on its own Wi-Fi. Rejects when no answer comes, or when it isn't the device of the login. */
export async function localPost(body: Fields, patience?: number): Promise<unknown> {
  const isLive = body.optType === liveData
  if (!isLive && session('metSn') && isOld()) recognise(await askLoggedIn({ optType: liveData, pwd: session('bdPwd') }))
  const answer = await askLoggedIn(body, patience)
  if (isLive) recognise(answer)
  return answer
}

/** Sends a byte frame, as base64 text. */
export const localPostRaw = (frame: string, patience?: number) => post(frame, target(undefined, patience))
