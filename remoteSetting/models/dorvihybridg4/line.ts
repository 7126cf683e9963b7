import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Hybrid G4',
  key: 'dorvihybridg4',
  types: [15],
  order: -1,
  known: '21-28 36 80 114 190-191 198 235-251',
  safety: 61,
  assumed: [50],
  codes: { basic: 79, advanced: 80 },
  pages: {
    set: { title: 'Setting', rows: () => import('./hub.ts') },
    basic: { title: 'Usersettings', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
  menu: { basic: 'Usersettings' },
  gerrowin: { set: 'Set' },
})
