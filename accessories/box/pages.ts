/*
 * Gives the control, step and schedule pages of a box a cloud path and an on-site path each. Both
 * paths share title and rows, and the tables are imported when `open` calls `rows`.
 */
import type { AccessoryPage } from '../accessory.ts'
import { box } from './kinds.ts'

const settings = { title: 'AdapterBox.Control', of: box, rows: () => import('./settings.ts') }
const steps = { title: 'AdapterBox.StepSetting', of: box, rows: () => import('./steps.ts') }
const schedule = { title: 'AdapterBox.Schedule', of: box, rows: () => import('./schedule.ts') }

/**
 * On site, control and schedule both lead back to the menu; in the cloud the control page takes
 * that place and has no way back itself.
 */
export default [
  { path: '/adaptersettings', ...settings },
  { path: '/bdadaptersettings', ...settings, local: true, back: '/bdadapter-box' },
  { path: '/adapterstepsetting', ...steps, back: '/adaptersettings' },
  { path: '/bdadapterstepsetting', ...steps, local: true, back: '/bdadaptersettings' },
  { path: '/adapterschedule', ...schedule, back: '/adaptersettings' },
  { path: '/bdadapterschedule', ...schedule, local: true, back: '/bdadapter-box' },
] satisfies AccessoryPage[]
