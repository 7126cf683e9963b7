import type { Accessory, AccessoryPage } from '../accessory.ts'

const box: Accessory = { category: 7, types: [50], order: -1 }
const schedule = { title: 'AdapterBox.Schedule', of: box, rows: () => import('./schedule.ts') }

export default [
  { path: '/adapterschedule', ...schedule, back: '/adaptersettings' },
  { path: '/bdadapterschedule', ...schedule, local: true, back: '/bdadapter-box' },
] satisfies AccessoryPage[]
