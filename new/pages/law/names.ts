import { decoded } from '../../shell/address.ts'

/** Whom and what a text speaks of. */
export interface Names {
  company: string
  app: string
  /** Web pages, where the edition has them. */
  contact?: string
  sdkList?: string
}

/** Partners name their company at the very end of an address, and behind it their app, where that has another name. */
export function namesIn(address: string, second: boolean): Pick<Names, 'company' | 'app'> {
  const text = decoded(/\?.*?companyName=(.*)/s.exec(address)?.[1] ?? '')
  const end = second ? text.indexOf('&appName=') : -1
  return end < 0 ? { company: text, app: text } : { company: text.slice(0, end), app: text.slice(end + 9) }
}
