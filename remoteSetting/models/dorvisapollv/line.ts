import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Sapol LV',
  key: 'dorvisapollv',
  types: [46],
  order: -1,
  known: '20-35 37-80 96-103 106-115 135-136 138-149 151-162 173-175 189-243 272-307',
  safety: 61,
  codes: { basic: 79, advanced: 80 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'Usersettings', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting' },
  },
  workMode: () => import('./workMode.ts'),
  menu: { basic: false },
})
