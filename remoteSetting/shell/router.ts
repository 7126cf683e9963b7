import { createRouter, createWebHashHistory, START_LOCATION } from 'vue-router'
import { toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
import { namesAnother } from './address.ts'
import { arrive, setOut } from './opening.ts'
import routes from './routes.ts'

export const router = createRouter({ history: createWebHashHistory(), routes })
router.beforeEach(({ query }, from) => {
  if (from === START_LOCATION || !namesAnother(query)) return setOut()
  // Its server, user and language can be others too: all of that is taken from the address at the start.
  location.reload()
  return new Promise<never>(() => {})
})
router.beforeResolve(arrive)
router.onError(() => toast(t('PageNotLoaded'), 'error'))
