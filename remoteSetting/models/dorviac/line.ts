/*
 * Defines the line for device type 9, whose modules load on demand and whose super page is the
 * older family's.
 */
import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Dorvi AC',
  key: 'dorviac',
  types: [9],
  protocol: () => import('./protocol.ts'),
  known: '17-29 131-145 160-164',
  readable: '8-767',
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('../families/older/superStorage.ts') },
  },
  // The module of the basic page serves here too, so a change there affects both.
  workMode: () => import('./basic.ts'),
})
