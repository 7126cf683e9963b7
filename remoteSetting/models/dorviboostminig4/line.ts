import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Boost Mini G4',
  key: 'dorviboostminig4',
  types: [18, 22],
  protocol: () => import('../families/miniG4/common.ts'),
  safety: 61,
  assumed: [61, 401],
  facts: async (cloud) => (await import('../families/miniG4/facts.ts')).arcFacts(cloud),
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
} satisfies Line
