import { defineLine } from '../line.ts'

const basic = { title: 'BasicSetting', rows: () => import('./basic.ts') }
const top = { title: 'SuperSetting', rows: () => import('../families/older/super.ts') }

export default defineLine({
  name: 'Belko 20K-30K',
  key: 'belko20k30k',
  types: [6],
  protocol: () => import('./protocol.ts'),
  known: '17-29 125 134 160-164',
  readable: '61-551',
  named: '61',
  safety: 61,
  pages: {
    basic,
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: top,
    basicPT: basic,
    advancedPT: { title: 'AdvancedSetting', rows: () => import('./advancedPT.ts') },
    superPT: top,
  },
})
