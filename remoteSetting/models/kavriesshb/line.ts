import type { Line } from '../line.ts'

export default {
  name: 'Kavri ESS HB',
  key: 'kavriesshb',
  types: [13],
  assumed: [26, 27, 28, 29, 30],
  codes: { any: true },
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
  },
} satisfies Line
