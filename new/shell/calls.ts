import type { How as Asked } from '../../base/page.ts'
import { getCurrentparam } from './address.ts'
import { type Fields, request, type RequestOptions } from './cloud.ts'

interface Row {
  /** Parameters of the page's address that are sent along. Fields of the caller win over them. */
  page?: string[]
  /** Without these fields it isn't sent, and fails. */
  needs?: string[]
  headers?: () => Fields
}

export interface How extends Asked {
  headers?: Fields
}

/** Makes `post`, `get` and `upload`, which differ only in how they send their fields. */
function method(send: (path: string, fields: Fields, options: RequestOptions) => Promise<unknown>) {
  return <Reply, Sent extends object = Fields>(path: string, { page = [], needs = [], headers }: Row = {}) =>
    async (own: Sent = {} as Sent, how: How = {}): Promise<Reply> => {
      const fields: Fields = { ...Object.fromEntries(page.map((name) => [name, getCurrentparam(name)])), ...own }
      const missing = needs.find((name) => ['', 'null', 'undefined'].includes(String(fields[name] ?? '')))
      if (missing) throw new Error(`${path} is not asked without ${missing}`)
      const silence = how.quiet && { showError: 'false' }
      const options = { signal: how.signal, headers: { ...headers?.(), ...how.headers, ...silence } }
      return send(path, fields, options) as Promise<Reply>
    }
}

/*
 * The requests of an area are a table of rows like this one:
 *
 *   export const getSiteInfo = post<SiteInfo>('/helvan/v1/site/getSiteInfo', { page: ['siteId'] })
 *
 * A call resolves with the reply's `result`. When it rejects, the user has been told: catch it only to undo something.
 */
export const post = method((path, fields, options) => request.post(path, fields, options))

export const get = method((path, params, options) => request.get(path, { ...options, params }))

/** Fields and files as a form. */
export const upload = method((path, fields, options) => {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields))
    form.append(name, value instanceof Blob ? value : String(value ?? ''))
  return request.post(path, form, options)
})
