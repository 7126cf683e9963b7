import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Smart G2',
  key: 'dorviSmartg2',
  types: [26],
  protocol: () => import('./protocol.ts'),
  safety: 61,
  assumed: [61],
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
} satisfies Line
