import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Hybrid LV',
  key: 'dorvihybridlv',
  types: [102],
  order: -1,
  known: '1-8 75 112 117-135 151',
  readable: '70-71 83-111 113-114 136-150 165-272',
  safety: 8,
  codes: { basic: 4, advanced: 'setting' },
  pages: {
    set: { title: 'Setting', rows: () => import('./hub.ts') },
    basic: { title: 'Usersettings', rows: () => import('../families/lowVoltage/basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('../families/lowVoltage/super.ts') },
  },
  workMode: () => import('./workMode.ts'),
})
