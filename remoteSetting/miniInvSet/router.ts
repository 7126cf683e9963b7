import { createRouter, createWebHashHistory } from 'vue-router'
import { endWithPages } from '../../base/stay.ts'
import { session } from '../../base/storage.ts'
import { isWeb } from '../shell/platform.ts'
import { arrive, open } from './opening.ts'
import { exchangeToken } from './requests.ts'
import routes from './routes.ts'
import { begin, granted } from './visit.ts'

const rapidShutdown = '6'

export const router = createRouter({
  history: createWebHashHistory(),
  routes,
  scrollBehavior: () => ({ top: 0 }),
})

// The same page can be asked for again with another device: only these guards hear of it.
router.beforeEach(({ query, meta: { level } }) => {
  const webToken = session('webToken')
  if (begin(query) && query.category === rapidShutdown && isWeb() && webToken) exchangeToken(webToken)
  if (level && !granted(level)) return '/Setting'
  open(level)
})
router.beforeResolve(arrive)
endWithPages(router)
