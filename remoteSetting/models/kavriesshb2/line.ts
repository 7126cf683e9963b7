import type { Line } from '../line.ts'

export default {
  name: 'Kavri ESS HB2',
  key: 'kavriesshb2',
  path: 'kavriesshb',
  types: [38],
  assumed: [26, 27, 28, 29, 30, 408, 409],
  codes: { any: true },
  pages: {
    basic2: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced2: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
  },
} satisfies Line
