import { createApp } from 'vue'
import '../../base/look.css'
import './shell.css'
import { store } from './address.ts'
import App from './App.vue'
import { loadCatalog } from './catalog.ts'
import { router } from './router.ts'
import { exchangeWebToken } from './session.ts'

async function start() {
  store()
  await Promise.all([loadCatalog(), exchangeWebToken()])
  createApp(App).use(router).mount('#app')
}
void start()
