import type { Line } from '../line.ts'

export default {
  name: 'Belko Wendra LV',
  key: 'BelkoWendraLV',
  types: [33],
  order: 0,
  safety: 61,
  assumed: [25, 26, 27, 61, 171],
  codes: { tried: 7, basic: 3, advanced: 6 },
  pages: {
    set: { title: 'Setting', rows: () => import('./hub.ts') },
    basic: { title: 'Usersettings', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
  menu: { basic: 'Usersettings' },
  dongle: 'hub',
} satisfies Line
