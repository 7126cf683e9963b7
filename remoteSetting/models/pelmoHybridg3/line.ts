/*
 * Describes the line: its pages, loaded on demand, and the registers with a special part. Register
 * 80 stands under both assumed and codes, and the advanced page uses it for NewPassword, so these
 * places must change together.
 */
import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Pelmo Hybrid G3',
  key: 'pelmoHybridg3',
  types: [47],
  order: -1,
  readable: '272-300',
  safety: 61,
  assumed: [79, 80],
  codes: { basic: 79, advanced: 80 },
  pages: {
    set: { title: 'Setting', rows: () => import('./hub.ts') },
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts') },
  },
})
