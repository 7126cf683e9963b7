import type { RouteLocationNormalized, Router } from 'vue-router'
import { send } from '../../base/phone.ts'
import { endWithPages } from '../../base/stay.ts'
import { getUrlGeneralInfo, isOtherSession, keepPassword } from './address.ts'
import { versionCheck } from './version.ts'

/** These read the company's name from the address up to its end. */
const untouched = ['OdmServiceEn', 'OdmPrivacyEn', 'OdmServiceEn2', 'OdmPrivacyEn2']

/** Every page keeps the session's parameters in its address, the numbers of its own device, and never a password. */
export function mergeQuery(
  { name, path, query }: Pick<RouteLocationNormalized, 'name' | 'path' | 'query'>,
  before?: RouteLocationNormalized['query'],
) {
  if (untouched.includes(String(name))) return
  const { pwd, ...merged } = { ...getUrlGeneralInfo(query, before), ...query }
  if (pwd) keepPassword(String(pwd), String(merged.apiHost ?? ''))
  if (pwd !== undefined || Object.keys(merged).some((key) => !(key in query))) return { path, query: merged }
}

function tellPage(action: 'start' | 'end', { name, meta }: Pick<RouteLocationNormalized, 'name' | 'meta'>) {
  const page = meta.pageName ?? (name && `Others:${String(name)}`)
  if (page && name !== 'Blank') send('mobClick', { action, pageName: `Vue3:${page}` })
}

export function guard(router: Router) {
  router.beforeEach((to, from) => {
    if (!from.matched.length) return mergeQuery(to)
    if (isOtherSession(to.fullPath)) {
      // What is known here belongs to the session before: its token must reach no other server.
      location.reload()
      return new Promise<never>(() => {})
    }
    globalThis.early = undefined // it was for the first page
    // To a page that is gone back to, the one that is left adds nothing.
    return mergeQuery(to, history.state?.current === to.fullPath ? to.query : from.query)
  })
  router.beforeEach(versionCheck)
  // On the way to a page whose route isn't known yet it is led on, so that only the end of the way counts.
  router.beforeResolve((_, from) => tellPage('end', from))
  router.afterEach((to) => tellPage('start', to))
  endWithPages(router)
}
