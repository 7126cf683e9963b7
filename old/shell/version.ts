import { trusted } from '../../base/outside.ts'
import { isApple } from '../../base/phone.ts'
import { settings } from '../../base/settings.ts'
import { local } from '../../base/storage.ts'
import { t } from '../../base/words.ts'
import { API, type VersionReply } from './api.ts'

export interface Offer {
  text: string
  url: string
  version?: string
  /** The version in use no longer works, so the user can't decline. */
  isForced?: true
  /** Offered if this one is declined. */
  otherwise?: Offer
}

/** The cloud expects the word "null" for an unknown phone. */
const encoded = (key: string) => btoa(encodeURI(local(key) || 'null'))

/** Tells on which phone this version runs, and hears whether it still may. */
export const askVersion = () =>
  API.sysversionuserSave({ phoneModel: encoded('AppManufacturer'), phoneVer: encoded('AppVersion') }, { quiet: true })

/** The update that the user is offered, if any. */
export function offerOf({ upFlag, cancelFlag, cancelRemark, result = {} }: VersionReply): Offer | undefined {
  const { ios, iosBeta, android } = settings.stores
  // The server can name another address than the store's, but only a trusted one.
  const at = (url: string | undefined, store: string) => (url && trusted(url)?.href) || (isApple() ? store : android)
  const forced: Offer | undefined =
    cancelFlag === 1
      ? { text: cancelRemark || t('disable_version_tip'), url: at(result.url, ios), isForced: true }
      : undefined
  if (upFlag === 2)
    return {
      text: result.betaRemark || t('Beta_version_tip'),
      url: at(result.betaUrl, iosBeta),
      version: result.betaVersion,
      otherwise: forced,
    }
  if (upFlag !== 1) return
  return (
    forced ?? { text: result.remark || t('new_version_tip'), url: at(result.url, iosBeta), version: result.version }
  )
}
