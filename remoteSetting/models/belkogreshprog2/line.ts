import type { Line } from '../line.ts'

export default {
  name: 'Belko GRESH VAV I2',
  key: 'belkogreshprog2',
  types: [16],
  protocol: () => import('./protocol.ts'),
  safety: 61,
  assumed: [61],
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: {
      title: 'AdvancedSetting',
      rows: () => import('./advanced.ts'),
      prennik: () => import('./advancedPrennik.ts'),
    },
    super: { title: 'SuperSetting', rows: () => import('./super.ts'), prennik: () => import('./superPrennik.ts') },
  },
  gerrowin: {},
} satisfies Line
