/*
 * Describes the line to the rest of the program. One module serves both the `set` page and
 * `workMode`, and the register marked as assumed is imported from nationStandard.ts, so that the
 * two agree on its number.
 */
import { defineLine } from '../line.ts'
import { register } from './nationStandard.ts'

export default defineLine({
  name: 'Belko Hybrid G5',
  key: 'belkohybridg5',
  types: [24, 35, 39, 40],
  order: -1,
  known: '28 36 120 261',
  readable: '550',
  safety: 61,
  assumed: [register],
  codes: { basic: 115, advanced: 116 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
})
