/*
 * Defines the line for device type 26, with its protocol and page rows behind dynamic imports, so
 * that they load only on demand.
 */
import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi Smart G2',
  key: 'dorviSmartg2',
  types: [26],
  protocol: () => import('./protocol.ts'),
  known: '7-8 94-180',
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
})
