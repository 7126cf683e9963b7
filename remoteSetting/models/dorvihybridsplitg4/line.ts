import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Hybrid Split G4',
  key: 'dorvihybridsplitg4',
  types: [17],
  safety: 400,
  assumed: [400],
  codes: { any: true },
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
  },
} satisfies Line
