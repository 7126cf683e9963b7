import { createApp } from 'vue'
import '../../base/look.css'
import './parts.css'
import App from './App.vue'
import { startLanguage } from './languages.ts'
import { router } from './router.ts'

async function start() {
  await startLanguage()
  createApp(App).use(router).mount('#app')
}
void start()
