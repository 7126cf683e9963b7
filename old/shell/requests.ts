import type { How, Loaded } from '../../base/page.ts'
import { trackSave, untilSaved } from '../../base/saves.ts'
import { local } from '../../base/storage.ts'
import { busy, succeeded } from '../../base/toast.ts'
import { pageLeft } from '../../base/stay.ts'
import { Told, Unheard, voice } from '../../base/told.ts'
import { t } from '../../base/words.ts'
import { servicesIn } from '../../device/services.ts'
import { toLogin } from './openers.ts'

type Fields = Record<string, unknown>

/** Sends a request and gives the reply unchanged. */
export const post = servicesIn('/app_api', toLogin)

interface Row {
  /** Storage keys whose values are sent along. */
  stored?: string[]
  /** Message keys for the codes that mean a failure, and for any other failure. */
  fails?: Record<number, string> & { other?: string }
  /** The only code that means success, if the service has one. */
  done?: number
  /** Gives the whole reply, even that of a failure, for the caller to check. */
  whole?: true
  /** The reply is a list by names, which may be empty. From other services an empty reply says neither yes nor no. */
  named?: true
  /** Milliseconds to wait for the reply. */
  patience?: number
  /** A name for what it saves. Requests that show the same wait for it: their page may be opened before it is done. */
  saves?: string
  shows?: string
}

export function fail(key: string, { signal, quiet }: How = {}, Failure = Told): never {
  throw new Failure(voice.fail(t(key), Boolean(quiet || signal?.aborted)))
}

/** Rejects if no answer comes. The user has then seen a message. */
export const answered = <Answer>(asking: Promise<Answer>, how?: How) =>
  asking.catch(() => fail('apiErrorMessages', how, Unheard))

const written = (value: unknown) => (typeof value === 'object' && value ? JSON.stringify(value) : value)

/**
 * `API`, `SETAPI` and the requests of an area are tables of rows like this one:
 *
 *   addTemplate: cloud<unknown, Template>('/template/add', { stored: ['tokenId'], fails: { other: 'SetFaild' } }),
 *
 * It resolves with the result. When it rejects, the user has already seen a message. Lists are sent as JSON.
 */
export const cloud = <Answer = unknown, Sent extends object = Fields>(
  path: string,
  { stored = [], fails = {}, done, whole, named, patience, saves, shows }: Row = {},
) => {
  async function ask(own: Sent, how?: How): Promise<Answer> {
    const known = stored.map((name) => [name, local(name)])
    const given = Object.entries(own).map(([name, value]) => [name, written(value)])
    if (shows) await untilSaved(shows)
    if (how?.signal?.aborted) throw pageLeft() // the page was left, or has asked anew
    const asking = answered(post(path, Object.fromEntries([...known, ...given]), patience), how)
    const reply = await asking
    if (!reply || (!named && isEmpty(reply))) return fail('apiErrorMessages', how, Unheard)
    if (whole) return reply as Answer
    const { success, code } = reply
    // Some services set `success` even when the code means a failure.
    const why = fails[Number(code)]
    // Others have no `success`, but the code 0 or 200, or no code at all.
    const isDone =
      done === undefined
        ? (success ?? [0, 200].includes(Number(code ?? 0)))
        : success !== false && String(code) === `${done}`
    if (!why && isDone) return answerIn(reply) as Answer
    return fail(why ?? fails.other ?? 'apiErrorMessages', how)
  }
  return saves ? (own: Sent, how?: How) => trackSave(ask(own, how), saves) : ask
}

const isEmpty = (reply: object) => !Array.isArray(reply) && !Object.keys(reply).length
const answerIn = (reply: object) => ('result' in reply ? reply.result : 'data' in reply ? reply.data : reply)

/**
 * Makes a change to a loaded value: `to` is how it looks then. The value is also loaded again, even after a failure: where
 * only the reply was lost, the cloud has made the change.
 */
export async function change<T>(loaded: Loaded<T>, to: T, request: Promise<unknown>) {
  try {
    await busy(request)
  } catch (error) {
    void loaded.reload()
    throw error
  }
  loaded.value = to
  succeeded()
  void loaded.reload()
}
