import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Hybrid Split G4',
  key: 'dorvihybridsplitg4',
  types: [17],
  known: '26-30',
  readable: '13-49',
  safety: 400,
  codes: { any: true },
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
  },
})
