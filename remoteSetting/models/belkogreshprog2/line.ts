import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Belko GRESH VAV I2',
  key: 'belkogreshprog2',
  types: [16],
  protocol: () => import('./protocol.ts'),
  known: '58 66 125 160-162',
  safety: 61,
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
})
