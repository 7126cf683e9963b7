import { defineLine } from '../line.ts'

export default defineLine({
  name: 'Belko Big',
  key: 'belkobig',
  types: [100, 101],
  order: 7,
  known: '1-5 153-154',
  readable: '25-89 155-159',
  safety: 400,
  selfTest: 101,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'SuperSetting', rows: () => import('./super.ts'), prennik: () => import('./superPrennik.ts') },
  },
  gerrowin: {},
})
