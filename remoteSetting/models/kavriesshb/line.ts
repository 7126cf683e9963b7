/*
 * Describes the line for device type 13, whose two pages are imported when their rows are asked
 * for.
 */
import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Kavri ESS HB',
  key: 'kavriesshb',
  types: [13],
  codes: { any: true },
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
  },
})
