import { postForm } from '../base/exchange.ts'
import { settingCloud } from '../base/settingCloud.ts'
import { tellExpired } from '../components/dialogs.ts'

export interface Reply<T = unknown> {
  success?: boolean
  code?: number
  message?: string
  result?: T | null
  /** Some services put their answer here. */
  object?: unknown
}

const refusedToken = 'tokenId不合法!'

let told: Promise<unknown> | undefined

/** Says once that the session has ended, then leads to where a new one begins. */
function sessionEnded(toLogin: () => void) {
  told ??= tellExpired().then(() => {
    told = undefined
    toLogin()
  })
}

/**
 * The services below a folder of the setting cloud. A call rejects when no answer comes, and fails once the session has
 * ended.
 */
export const servicesIn =
  (folder: string, toLogin: () => void) =>
  async <T = unknown>(path: string, fields: Record<string, unknown>, patience?: number): Promise<Reply<T>> => {
    const reply = (await postForm(settingCloud() + folder + path, fields, patience)) as Reply<T>
    if (reply?.result !== refusedToken) return reply
    sessionEnded(toLogin)
    return { ...reply, success: false, result: null }
  }
