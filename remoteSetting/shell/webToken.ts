import { keepInBoth } from '../../base/storage.ts'
import { exchangeToken } from './requests.ts'

/** A browser comes with a token that is good for one exchange. Where that fails, the old session stays. */
export async function exchangeWebToken(address = location.href) {
  const query = new URLSearchParams(address.split('?')[1])
  const webToken = query.get('webToken')
  if (!webToken || query.get('tokenId') || query.get('platformType') !== 'web') return
  const reply = await exchangeToken(webToken).catch(() => undefined)
  if (!reply?.success || !reply.result) return
  keepInBoth({ tokenId: reply.result })
}
