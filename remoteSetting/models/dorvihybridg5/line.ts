import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Hybrid G5',
  key: 'dorvihybridg5',
  types: [23, 41],
  order: -1,
  safety: 61,
  assumed: [61, 630, 631, 632],
  codes: { basic: 79, advanced: 80 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
} satisfies Line
