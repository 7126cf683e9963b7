/*
 * Starts the app in a fixed order: the web token is exchanged before the router is installed,
 * because installing it begins the first navigation and runs its guards.
 */
import { createApp } from 'vue'
import '../../base/look.css'
import { hearFailures } from '../../base/missing.ts'
import { ignoreSecondTaps } from '../../base/secondTap.ts'
import '../../components/words.ts'
import '../../device/words.ts'
import './shell.css'
import { store } from './address.ts'
import App from './App.vue'
import { loadCatalog } from './catalog.ts'
import { router } from './router.ts'
import { checkVersion } from './version.ts'
import { exchangeWebToken } from './webToken.ts'

async function start() {
  store()
  if (localStorage.getItem('theme') === '2') document.documentElement.dataset.theme = 'dark'
  // Not awaited here, so that the texts load during the token exchange; only mounting waits for
  // them.
  const texts = loadCatalog()
  await exchangeWebToken()
  // The first page starts to load while its texts are still loading.
  const app = createApp(App).use(router)
  hearFailures(app, router)
  ignoreSecondTaps()
  await texts
  app.mount('#app')
  void checkVersion()
}
void start()
