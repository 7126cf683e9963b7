import type { Line } from '../line.ts'

export default {
  name: 'Dorvi Lite LV',
  key: 'dorvilitelv',
  types: [103],
  order: -1,
  safety: 8,
  pages: { set: null, basic: null, advanced: null, super: null },
  workMode: () => import('./workMode.ts'),
} satisfies Line
