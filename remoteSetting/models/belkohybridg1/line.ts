import type { Line } from '../line.ts'

const top = { title: 'SuperSetting', rows: () => import('./super.ts') }

export default {
  name: 'Belko Hybrid G1',
  key: 'belkohybridg1',
  types: [5],
  protocol: () => import('./protocol.ts'),
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: top,
    basicPT: { title: 'BasicSetting', rows: () => import('./basicPT.ts') },
    advancedPT: { title: 'AdvancedSetting', rows: () => import('./advancedPT.ts') },
    superPT: top,
  },
  workMode: () => import('./basicPT.ts'),
  gerrowin: {},
} satisfies Line
