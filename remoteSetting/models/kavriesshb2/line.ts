/*
 * Shares its path with kavriesshb, so the words basic2 and advanced2 keep the pages of the two
 * lines apart.
 */
import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Kavri ESS HB2',
  key: 'kavriesshb2',
  path: 'kavriesshb',
  types: [38],
  assumed: [408, 409],
  codes: { any: true },
  pages: {
    basic2: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced2: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
  },
})
