import { session } from '../../base/storage.ts'
import { servicesIn, type Reply } from '../../device/services.ts'
import { toLogin } from './leave.ts'

const ask = servicesIn('/installerApp/proxy', toLogin)

let login: Promise<void> | undefined

/** The cloud's common setting service. */
export async function post(path: string, body: Record<string, unknown>): Promise<Reply> {
  await login
  return ask(path, { tokenId: session('tokenId'), ...body })
}

/** A browser comes with the token of its web platform. Where the exchange fails, the old session stays. */
export function exchangeToken(webToken: string) {
  login = ask('/login/loginStatus', { tokenId: webToken })
    .then(({ success, result }) => {
      if (success && result) sessionStorage.setItem('tokenId', String(result))
    })
    .catch(() => {})
}
