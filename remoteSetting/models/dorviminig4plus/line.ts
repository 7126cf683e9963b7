import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Mini G4 PLUS',
  key: 'dorviminig4plus',
  types: [44],
  protocol: () => import('./protocol.ts'),
  safety: 61,
  assumed: [61, 401],
  facts: async (cloud) => (await import('../families/miniG4/facts.ts')).arcFacts(cloud),
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('../families/miniG4/basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
} satisfies Line
