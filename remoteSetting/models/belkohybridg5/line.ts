import type { Line } from '../line.ts'
import { register } from './nationStandard.ts'

export default {
  name: 'Belko Hybrid G5',
  key: 'belkohybridg5',
  types: [24, 35, 39, 40],
  order: -1,
  safety: 61,
  assumed: [61, register, 630, 631, 632],
  codes: { basic: 115, advanced: 116 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
} satisfies Line
