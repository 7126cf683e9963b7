/*
 * Declares the line for device type 33, with its registers, codes and pages. The rows of a page
 * are imported when its function is called.
 */
import { defineLine } from '../line.ts'

/**
 * Register 171 lies in the gap between the known ranges 101-160 and 175-284, and is named as
 * assumed instead.
 */
export default defineLine({
  name: 'Belko Wendra LV',
  key: 'BelkoWendraLV',
  types: [33],
  order: 0,
  known: '3 6 71-91 101-160 175-284',
  safety: 61,
  assumed: [171],
  codes: { tried: 7, basic: 3, advanced: 6 },
  pages: {
    set: { title: 'Setting', rows: () => import('./hub.ts') },
    basic: { title: 'Usersettings', rows: () => import('./basic.ts') },
    advanced: { title: 'AdvancedSetting', rows: () => import('./advanced.ts') },
    super: { title: 'ManufactorySetting', rows: () => import('./super.ts') },
  },
  workMode: () => import('./workMode.ts'),
  menu: { basic: 'Usersettings' },
  dongle: 'hub',
})
