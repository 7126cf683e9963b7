import type { Line } from '../line.ts'

export default {
  name: 'Dorvi AC',
  key: 'dorviac',
  types: [9],
  protocol: () => import('./protocol.ts'),
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('../families/older/superStorage.ts') },
  },
  workMode: () => import('./basic.ts'),
} satisfies Line
