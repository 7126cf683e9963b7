import { createRouter, createWebHashHistory, type RouteRecordRaw } from 'vue-router'
import { pause } from '../../base/poll.ts'
import { endWithPages } from '../../base/stay.ts'
import { keep, local, session } from '../../base/storage.ts'
import { turns } from '../../base/turns.ts'
import own from './routes.ts'
import { openSibling, takeAddress } from './session.ts'
import { appStore } from './store.ts'

const areas = import.meta.glob<RouteRecordRaw[]>(['../*/routes.ts', '!./routes.ts'], { import: 'default', eager: true })

/** The address with which the app has opened these pages. */
let openedAs = ''
const isFromApp = (address: string) => /[?&](tokenId|lang)=/.test(address)

// One that the app opens over a page may name another device or site, and so may the one that Back leads to: nothing of
// the last one stays.
addEventListener('popstate', (event) => {
  const known: string | undefined = event.state?.current
  if (known === undefined ? !location.hash.includes('?') : known === openedAs || !isFromApp(known)) return
  event.stopImmediatePropagation()
  location.reload()
})

export const router = createRouter({
  history: createWebHashHistory(),
  routes: [...Object.values(areas).flat(), ...own],
  scrollBehavior: () => ({ top: 0 }),
})

/** Pages that look like the installers' front end, from which they are opened. */
const installerStyleRoutes = ['/minInvSetting']
const installerStyle = 'agent-install-remote-style'

router.beforeEach(async (to, from) => {
  await takeAddress(to.query)
  if (to.path === '/minInvSetting') keep(sessionStorage, { miniInvBeforUrl: from.path, miniInvFlag: true })

  const { classList } = document.body
  const isInstaller = !['', '5'].includes(local('userTypeapp'))
  const styled = isInstaller && installerStyleRoutes.includes(to.path)
  const restyled = styled && !classList.contains(installerStyle) && local('isInstallerSetting') !== '1'
  if (restyled) classList.add(installerStyle)
  if (!styled && isInstaller && local('agentOrInstallReLoginV5') === '1') {
    const path = local('upPageRouter') || '/agentIndex/monitoring'
    keep(localStorage, { agentOrInstallReLoginV5: undefined, upPageRouter: undefined, settingReturnV4: 1 })
    openSibling(path)
    return false
  }
  if (!styled) classList.remove(installerStyle)

  // Time for the transition of the page that is left.
  const isBack = to.path === '/energyDetail' && session('miniInvFlag')
  if (!restyled && !isBack) return
  keep(sessionStorage, { miniInvFlag: undefined })
  await pause(400)
})

endWithPages(router)

const rootRouteNames: unknown[] = ['LocalLogin', 'LocalHome', 'LocalMicroHome']

const nextTurn = turns(appStore.routerChange)
router.afterEach(({ name, fullPath }) => {
  if (isFromApp(fullPath)) openedAs = fullPath
  // Nobody comes back to the empty page.
  const turn = name === 'Blank' ? undefined : nextTurn(String(name))
  appStore.transitionName = !turn || (turn === 'slide-left' && rootRouteNames.includes(name)) ? 'fade' : turn
})
