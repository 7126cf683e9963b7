import './ahead.ts'
// Nearly every page uses these: they come with the app, not as a file each.
import '../components/format.ts'
import '../components/TopTab.vue'
import './leave.ts'
import './page.ts'
import './PageHead.vue'
import { createApp } from 'vue'
import '../../base/look.css'
import { settings } from '../../base/settings.ts'
import App from './App.vue'
import { directives } from './directives.ts'
import { loadLanguage } from './language.ts'
import { router } from './router.ts'
import { keepSession } from './session.ts'
import { setTheme } from './theme.ts'
import { isQuiet } from './told.ts'
import { delPWA } from './version.ts'

async function start() {
  keepSession()
  setTheme('light')
  if (settings.edition.websiteType !== 0)
    document.head.appendChild(document.createElement('style')).textContent = '.odm-hide { display: none !important }'

  // A request that failed has told the user; whoever waited for it needs to do no more.
  addEventListener('unhandledrejection', (event) => isQuiet(event.reason) && event.preventDefault())
  const app = createApp(App).use(directives).use(router)
  app.config.errorHandler = (error) => {
    if (!isQuiet(error)) console.error(error)
  }
  await loadLanguage()
  app.mount('#app')
  void delPWA()
}

void start()
