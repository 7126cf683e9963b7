import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi BRENK 10K',
  key: 'DorviBRENK10K',
  types: [34],
  order: -1,
  known: '28 36 82-97 104 131-132 137 150 163-172 190 251-281',
  safety: 61,
  assumed: [50],
  codes: { basic: 79, advanced: 80 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'Usersettings', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting' },
  },
  workMode: () => import('./workMode.ts'),
  menu: { basic: 'Usersettings' },
})
