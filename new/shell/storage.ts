const text = (key: string) => localStorage.getItem(key) ?? ''
const keep = (key: string) => (value: string) => localStorage.setItem(key, value)

/** What the phone handed over for this session. The other front ends read the same keys. */
export const storage = {
  getToken: () => text('TOKEN'),
  setToken: keep('TOKEN'),
  getActiveLangs: () => text('ACTIVE_LANGS'),
  setActiveLangs: keep('ACTIVE_LANGS'),
  getActiveTheme: () => text('ACTIVE_THEME') || 'light',
  setActiveTheme: keep('ACTIVE_THEME'),
  getApiHost: () => text('backApiHost'),
  getstatusBarHeight: () => text('statusBarHeight'),
}
