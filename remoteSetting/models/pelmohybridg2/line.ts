import type { Line } from '../line.ts'

export default {
  name: 'Pelmo Hybrid G2',
  key: 'pelmohybridg2',
  types: [19, 20, 21],
  protocol: () => import('./protocol.ts'),
  safety: 702,
  facts: async (cloud) => (cloud ? (await import('./facts.ts')).scheduleFacts(cloud) : []),
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
} satisfies Line
