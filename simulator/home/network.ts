import type { Asked } from './asked.ts'

/** How a site's dongle reaches the cloud: 1 Wi-Fi, 2 mobile network. */
export const network = ({ place, online }: Asked) => ({
  configFlag: 1,
  onlineStatus: online ? 1 : 0,
  networkConnectionType: place.mobile ? 2 : 1,
  rsrp: place.number === 1 ? '2' : '4',
})
