import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Hybrid G5',
  key: 'dorvihybridg5',
  types: [23, 41],
  order: -1,
  known: '28 36 239',
  safety: 61,
  codes: { basic: 79, advanced: 80 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
})
