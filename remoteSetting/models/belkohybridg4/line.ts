/*
 * Describes the line to the rest of the program, with four pages that are imported only when they
 * are asked for. The `set` page shows hub.ts, while `workMode` loads a module of its own, so a
 * change to the modes has to be made in both.
 */
import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Belko Hybrid G4',
  key: 'belkohybridg4',
  types: [14],
  order: -1,
  known: '28 36 114 118 253-260',
  safety: 61,
  assumed: [171, 172],
  codes: { basic: 115, advanced: 116 },
  pages: {
    set: { title: 'Setting', rows: () => import('./hub.ts') },
    basic: { title: 'Usersettings', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
  menu: { basic: 'Usersettings' },
  gerrowin: { set: 'Set', setlist: 'list' },
})
