import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Sapol LV',
  key: 'dorvisapollv',
  types: [46],
  order: -1,
  safety: 61,
  codes: { basic: 79, advanced: 80 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'Usersettings', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting' },
  },
  workMode: () => import('./workMode.ts'),
  menu: { basic: false },
} satisfies Line
