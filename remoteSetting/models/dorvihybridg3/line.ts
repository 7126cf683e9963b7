import type { Line } from '../line.ts'

const top = { title: 'SuperSetting', rows: () => import('../families/older/superStorage.ts') }

export default {
  name: 'Dorvi Hybrid G3',
  key: 'dorvihybridg3',
  types: [3],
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
  workMode: () => import('./workMode.ts'),
  gerrowin: {},
} satisfies Line
