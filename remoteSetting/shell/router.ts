import { createRouter, createWebHashHistory, START_LOCATION } from 'vue-router'
import { endWithPages } from '../../base/stay.ts'
import { keepDevice } from './accessoryFront.ts'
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
router.afterEach((_to, _from, failure) => void (failure || keepDevice()))
endWithPages(router)
