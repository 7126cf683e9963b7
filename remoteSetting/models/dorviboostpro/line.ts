import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Boost Pro',
  key: 'dorviboostpro',
  types: [8],
  protocol: () => import('./protocol.ts'),
  known: '17-29 71 160-164',
  readable: '8-568',
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('../families/older/super.ts') },
  },
})
