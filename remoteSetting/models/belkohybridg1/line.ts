/*
 * Describes the line to the rest of the program: its device type, its registers and its pages. The
 * pages come in two sets, plain ones built on `older` and PT ones built on `order`, and each is
 * imported only when it is asked for.
 */
import { defineLine } from '../line.ts'

/**
 * Both sets share this page, so a change to it reaches both.
 */
const top = { title: 'SuperSetting', rows: () => import('./super.ts') }

export default defineLine({
  name: 'Belko Hybrid G1',
  key: 'belkohybridg1',
  types: [5],
  protocol: () => import('./protocol.ts'),
  known: '24-26 64 145 160-164 357',
  readable: '8-783',
  named: '8 61 335-339 766',
  safety: 61,
  pages: {
    basic: { title: 'BasicSetting', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: top,
    basicPT: { title: 'BasicSetting', rows: () => import('./basicPT.ts') },
    advancedPT: { title: 'AdvancedSetting', rows: () => import('./advancedPT.ts'), readable: '61' },
    superPT: top,
  },
  workMode: () => import('./basicPT.ts'),
  gerrowin: {},
})
