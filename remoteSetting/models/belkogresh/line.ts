import { defineLine } from '../line.ts'

const top = { title: 'SuperSetting', rows: () => import('../families/older/super.ts') }

export default defineLine({
  name: 'Belko GRESH',
  key: 'belkogresh',
  types: [7],
  protocol: () => import('./protocol.ts'),
  known: '17-29 71 160-164',
  readable: '8-524',
  named: '61',
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: top,
    basicPT: { title: 'BasicSetting', rows: () => import('./basicPT.ts') },
    advancedPT: { title: 'AdvancedSetting', rows: () => import('./advancedPT.ts'), readable: '61' },
    superPT: top,
  },
  gerrowin: {},
})
