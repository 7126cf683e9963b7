/*
 * Lists two EV chargers at one site, of which only the first has a 4G dongle.
 */
import { device } from '../define.ts'

export default [
  device('EV charger, second family', 2, 'XC0000041 WFXC00041', {
    category: 4,
    siteId: '100001',
    dongle: { cellular: true },
  }),
  device('EV charger, home family', 1, 'SQ0000041 WFYC00041', { category: 4, siteId: '100001' }),
]
