import { defineLine } from '../line.ts'

const top = { title: 'SuperSetting', rows: () => import('../families/older/superStorage.ts') }

export default defineLine({
  name: 'Dorvi Hybrid G3',
  key: 'dorvihybridg3',
  types: [3],
  protocol: () => import('./protocol.ts'),
  known: '17-29 64 131-145 160-164 357',
  readable: '8-515',
  named: '61 335-339',
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: top,
    basicPT: { title: 'BasicSetting', rows: () => import('./basicPT.ts') },
    advancedPT: { title: 'AdvancedSetting', rows: () => import('./advancedPT.ts'), readable: '61' },
    superPT: top,
  },
  workMode: () => import('./workMode.ts'),
  gerrowin: {},
})
