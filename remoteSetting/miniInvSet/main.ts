import { createApp } from 'vue'
import '../../base/look.css'
import '../shell/shell.css'
import App from './App.vue'
import { loadCatalog } from './catalog.ts'
import { router } from './router.ts'

async function start() {
  if (localStorage.getItem('theme') === '2') document.documentElement.dataset.theme = 'dark'
  await loadCatalog()
  createApp(App).use(router).mount('#app')
  // The app works without it too.
  if (import.meta.env.PROD) navigator.serviceWorker?.register('./service-worker.js').catch(() => {})
}
void start()
