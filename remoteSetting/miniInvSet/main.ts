/*
 * Starts the app. The theme is set before the first wait, and mounting comes after the catalog has
 * loaded, so that no page is drawn before its words are there.
 */
import { createApp } from 'vue'
import '../../base/look.css'
import { hearFailures } from '../../base/missing.ts'
import { ignoreSecondTaps } from '../../base/secondTap.ts'
import '../shell/shell.css'
import App from './App.vue'
import { loadCatalog } from './catalog.ts'
import { router } from './router.ts'

async function start() {
  if (localStorage.getItem('theme') === '2') document.documentElement.dataset.theme = 'dark'
  await loadCatalog()
  const app = createApp(App).use(router)
  hearFailures(app, router)
  ignoreSecondTaps()
  app.mount('#app')
  // The app works without it too.
  if (import.meta.env.PROD) navigator.serviceWorker?.register('./service-worker.js').catch(() => {})
}
void start()
