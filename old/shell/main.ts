/*
 * Starts the front end: it links the phone and the shared helpers to this app's router and toasts,
 * then loads the language and mounts the Vue app. The global entry and the failure voice are set
 * before the first await.
 */
import { createApp } from 'vue'
import '../../base/look.css'
import '../../base/dark.css'
import { hearFailures } from '../../base/missing.ts'
import { ignoreSecondTaps } from '../../base/secondTap.ts'
import { toast } from '../../base/toast.ts'
import { voice } from '../../base/told.ts'
import { dash } from '../../components/displayTable.ts'
import '../../components/words.ts'
import '../../device/words.ts'
import App from './App.vue'
import { startLanguage } from './languages.ts'
import { deviceReady } from './phoneInfo.ts'
import { router } from './router.ts'
import { nativeLoginEntry, startElsewhere } from './session.ts'
import { appStore, setThemeColor } from './store.ts'

/** The app calls this by its name. */
Object.assign(window, { nativeLoginEntry: (payload: string) => nativeLoginEntry(payload, (path) => router.push(path)) })
void deviceReady.then(startElsewhere)
dash.text = '-'
// Returns the message even when quiet, as `fail` puts it into the error it throws.
voice.fail = (message, quiet) => {
  if (!quiet) toast(message, 'error')
  return message
}

async function start() {
  setThemeColor(appStore.themeColor)
  // If this rejects, nothing is mounted.
  await startLanguage()
  const app = createApp(App).use(router)
  hearFailures(app, router)
  ignoreSecondTaps()
  app.mount('#app')
}
void start()
