import { device } from '../define.ts'

export default [
  device('EV charger, second family', 2, 'XC0000041 WFXC00041', { category: 4, siteId: '100001' }),
  device('EV charger, home family', 1, 'YC0000041 WFYC00041', { category: 4, siteId: '100001' }),
]
