import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Belko Hybrid 15-30 kW',
  key: 'belkohybrid1530kw',
  types: [25, 43],
  order: -1,
  known: '28 36 160-161 266-268',
  safety: 61,
  assumed: [171],
  codes: { basic: 115, advanced: 116 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
  local: { setlist: 'setList' },
})
