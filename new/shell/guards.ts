import type { RouteLocationNormalized, Router } from 'vue-router'
import { send } from '../../base/phone.ts'
import { endWithPages } from '../../base/stay.ts'
import { getUrlGeneralInfo, isOtherSession, keepPassword } from './address.ts'
import { versionCheck } from './version.ts'

/** These pages take the whole end of their address for the company's name: nothing may be added to it. */
const untouched = ['OdmServiceEn', 'OdmPrivacyEn', 'OdmServiceEn2', 'OdmPrivacyEn2']

/**
 * Where to go instead, if the address lacks parameters that every page has, or holds a password: that is kept in memory
 * and taken out.
 */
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
    globalThis.early = undefined // it was only for the first page
    // On the way back, the page that is left adds nothing.
    return mergeQuery(to, history.state?.current === to.fullPath ? to.query : from.query)
  })
  router.beforeEach(versionCheck)
  // Not in a beforeEach: a navigation that is redirected would count twice.
  router.beforeResolve((_, from) => tellPage('end', from))
  router.afterEach((to, _, failure) => failure || tellPage('start', to))
  endWithPages(router)
}
