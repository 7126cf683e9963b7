import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Boost Pro',
  key: 'dorviboostpro',
  types: [8],
  protocol: () => import('./protocol.ts'),
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('../families/older/super.ts') },
  },
} satisfies Line
