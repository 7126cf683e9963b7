import { createApp } from 'vue'
import '../../base/look.css'
import './parts.css'
import App from './App.vue'
import { deviceReady } from './deviceReady.ts'
import { startLanguage } from './languages.ts'
import { router } from './router.ts'
import { nativeLoginEntry, startElsewhere } from './session.ts'

/** The app calls this by its name. */
Object.assign(window, { nativeLoginEntry: (payload: string) => nativeLoginEntry(payload, (path) => router.push(path)) })
void deviceReady.then(startElsewhere)

async function start() {
  await startLanguage()
  createApp(App).use(router).mount('#app')
}
void start()
