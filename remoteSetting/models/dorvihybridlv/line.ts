import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Hybrid LV',
  key: 'dorvihybridlv',
  types: [102],
  order: -1,
  safety: 8,
  codes: { basic: 4, advanced: 'setting' },
  pages: {
    set: { title: 'Setting', rows: () => import('./hub.ts') },
    basic: { title: 'Usersettings', rows: () => import('../families/lowVoltage/basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('../families/lowVoltage/super.ts') },
  },
  workMode: () => import('./workMode.ts'),
} satisfies Line
