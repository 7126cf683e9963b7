import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Belko Hybrid 50-60 kW',
  key: 'belkohybrid5060kw',
  types: [31],
  order: -1,
  known: '21-28 30-31 36-45 57-59 82-123 148-155 162-199 224-226',
  safety: 61,
  assumed: [171],
  codes: { basic: 115, advanced: 116 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting' },
  },
  workMode: () => import('./workMode.ts'),
  dongle: false,
  local: { setlist: 'setList' },
})
