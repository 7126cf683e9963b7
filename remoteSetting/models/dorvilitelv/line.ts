import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Lite LV',
  key: 'dorvilitelv',
  types: [103],
  order: -1,
  known: '75',
  safety: 8,
  assumed: [4, 102, 391],
  codes: { basic: 4, advanced: 391 },
  pages: {
    set: { title: 'Setting', rows: () => import('./hub.ts') },
    basic: { title: 'Usersettings', rows: () => import('../families/lowVoltage/basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('../families/lowVoltage/super.ts') },
  },
  workMode: () => import('./workMode.ts'),
})
