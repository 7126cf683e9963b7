import { local } from '../../base/storage.ts'

const keep = (key: string) => (value: string) => localStorage.setItem(key, value)

/** What the phone gave for this session. The other front ends use the same keys. */
export const storage = {
  getToken: () => local('TOKEN'),
  setToken: keep('TOKEN'),
  getActiveLangs: () => local('ACTIVE_LANGS'),
  setActiveLangs: keep('ACTIVE_LANGS'),
  getActiveTheme: () => local('ACTIVE_THEME') || 'light',
  setActiveTheme: keep('ACTIVE_THEME'),
  getApiHost: () => local('backApiHost'),
  getstatusBarHeight: () => local('statusBarHeight'),
}
