import { postForm, settingCloud } from '../../base/settingCloud.ts'
import { session } from '../../base/storage.ts'
import { sessionEnded } from './leave.ts'

interface Reply {
  success?: boolean
  code?: number | string
  result?: unknown
  /** Newer services put their answer here. */
  object?: unknown
}

const refusedToken = 'tokenId不合法!'

let login: Promise<void> | undefined

/** The cloud's common setting service. Rejects when no answer comes. */
export async function post(path: string, body: Record<string, unknown>): Promise<Reply> {
  await login
  return ask(path, { tokenId: session('tokenId'), ...body })
}

async function ask(path: string, body: Record<string, unknown>) {
  const reply = (await postForm(`${settingCloud()}/installerApp/proxy${path}`, body)) as Reply
  if (reply?.result !== refusedToken) return reply
  sessionEnded()
  return { ...reply, success: false, result: null }
}

/** A browser comes with the token of its web platform. Where the exchange fails, the old session stays. */
export function exchangeToken(webToken: string) {
  login = ask('/login/loginStatus', { tokenId: webToken })
    .then(({ success, result }) => {
      if (success && result) sessionStorage.setItem('tokenId', String(result))
    })
    .catch(() => {})
}
