// Nearly every page uses these: imported here, they become part of the app's first file instead of a small file each.
import '../../components/format.ts'
import '../../components/TopTab.vue'
import './fingerprint.ts'
import './leave.ts'
import './message.ts'
import '../../base/page.ts'
import './PageHead.vue'
import { createApp } from 'vue'
import { RouterView } from 'vue-router'
import '../../base/look.css'
import { calm } from '../../base/later.ts'
import { settings } from '../../base/settings.ts'
import { hearFailures } from '../../base/missing.ts'
import { ignoreSecondTaps } from '../../base/secondTap.ts'
import { directives } from './directives.ts'
import { loadLanguage } from './language.ts'
import { addAll, addWanted, router } from './router.ts'
import { keepSession } from './session.ts'
import { setTheme } from './theme.ts'
import { delPWA } from './version.ts'

async function start() {
  keepSession()
  setTheme('light')
  if (settings.edition.websiteType !== 0)
    document.head.appendChild(document.createElement('style')).textContent = '.odm-hide { display: none !important }'

  await addWanted()
  const app = createApp(RouterView).use(directives).use(router)
  hearFailures(app, router)
  ignoreSecondTaps()
  await loadLanguage()
  app.mount('#app')
  void delPWA()
  void calm()
    .then(addAll)
    .catch(() => {}) // opening such a page tries again, and tells
}

void start()
