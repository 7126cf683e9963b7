/*
 * Describes the line for device types 10 to 12, with a protocol that gives its answers an order of
 * their own.
 */
import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Pelmo Hybrid',
  key: 'hybridpelmo',
  types: [10, 11, 12],
  protocol: () => import('./protocol.ts'),
  known: '64 153 160-164 357',
  readable: '61 71 230 237-339 432-594',
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('../families/older/superStorage.ts') },
  },
  // The same rows as the basic page, marked separately by defineLine().
  workMode: () => import('./basic.ts'),
})
