import type { Line } from '../line.ts'

const basic = { title: 'BasicSetting', rows: () => import('./basic.ts') }
const top = { title: 'SuperSetting', rows: () => import('../families/older/super.ts') }

export default {
  name: 'Belko 20K-30K',
  key: 'belko20k30k',
  types: [6],
  protocol: () => import('./protocol.ts'),
  safety: 61,
  pages: {
    basic,
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: top,
    basicPT: basic,
    advancedPT: { title: 'AdvancedSetting', rows: () => import('./advancedPT.ts') },
    superPT: top,
  },
} satisfies Line
