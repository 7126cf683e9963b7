import type { Line } from '../line.ts'

export default {
  name: 'Lunto GAVO',
  key: 'LuntoGAVO',
  types: [36, 37],
  order: -1,
  safety: 61,
  assumed: [61, 630, 631, 632],
  codes: { basic: 115, advanced: 116 },
  pages: {
    set: { title: 'Setting', rows: () => import('./workMode.ts') },
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
  menu: { super: 'ManufactorySetting' },
  dongle: false,
  local: { setlist: 'setList' },
} satisfies Line
