import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Mini G4 PLUS',
  key: 'dorviminig4plus',
  types: [44],
  protocol: () => import('./protocol.ts'),
  known: '7-57 63 90-91 104-181 213-217',
  safety: 61,
  assumed: [401],
  facts: async (cloud) => (await import('../families/miniG4/facts.ts')).arcFacts(cloud),
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('../families/miniG4/basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
})
