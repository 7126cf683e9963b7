import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Boost Mini G4',
  key: 'dorviboostminig4',
  types: [18, 22],
  protocol: () => import('../families/miniG4/common.ts'),
  known: '7-57 63 90-91 104-132 139-159 169-181 213-217',
  safety: 61,
  assumed: [401],
  facts: async (cloud) => (await import('../families/miniG4/facts.ts')).arcFacts(cloud),
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('../families/miniG4/basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
})
