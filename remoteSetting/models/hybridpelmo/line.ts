import type { Line } from '../line.ts'

export default {
  name: 'Pelmo Hybrid',
  key: 'hybridpelmo',
  types: [10, 11, 12],
  protocol: () => import('./protocol.ts'),
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./basic.ts'),
} satisfies Line
