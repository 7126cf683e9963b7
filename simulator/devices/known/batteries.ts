/*
 * Lists the one battery system, a master at site 100000.
 */
import { device } from '../define.ts'

export default [
  device('Battery system', 1, 'BSA000040 WFBSA0040', {
    category: 3,
    siteId: '100000',
    dongle: { batterySystem: 'master' },
  }),
]
