import { reactive } from 'vue'
import { keep, local } from '../../base/storage.ts'
import type { Reply } from '../../device/services.ts'

type Theme = 'theme-dark' | 'theme-light'

/** State that pages share. */
export const appStore = reactive({
  /** 1 if the device on site has a 4G dongle. Its settings are in another front end: after them this one starts anew. */
  DongleVis: Number(local('dongleModType')),
  /** Names of the pages behind the one in front: they decide which way a page slides. */
  routerChange: [] as string[],
  transitionName: 'fade',
  themeColor: (local('themeColor') || 'theme-light') as Theme,
  /** How far the last import of a grid standard is, in the cloud's words. */
  safteyArr: {} as Reply & { taskId?: string },
})

export function setThemeColor(theme: Theme) {
  appStore.themeColor = theme
  keep(localStorage, { themeColor: theme })
  document.body.setAttribute('theme', theme)
  document.documentElement.dataset.theme = theme === 'theme-dark' ? 'dark' : 'light'
}
