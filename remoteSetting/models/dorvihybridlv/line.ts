import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Hybrid LV',
  key: 'dorvihybridlv',
  types: [102],
  order: -1,
  safety: 8,
  pages: { set: null, basic: null, advanced: null, super: null },
  workMode: () => import('./workMode.ts'),
} satisfies Line
