import { send } from '../../../base/phone.ts'
import { staying } from '../../../base/stay.ts'
import { getCurrentparam } from '../../shell/address.ts'
import { storage } from '../../shell/storage.ts'
import { getWsnTypeInfo } from './requests.ts'

/** Opens the phone's own screen that connects a dongle to a network. */
export async function pairDongle(wsn: string) {
  const here = staying()
  const { category, deviceType, bluetoothCap, networkType } = await getWsnTypeInfo({ wsn })
  if (here.aborted) return
  const kind = { category, deviceType, bluetoothCap, networkType }
  send('jumpPairPage', { type: 2, lan: storage.getActiveLangs(), sn: wsn, local: 0, ...kind })
}

/** Opens the phone's screen that adds a device to the site. The phone then tells its serial number. */
export const addInverter = () =>
  send('jumpPairPage', { type: 1, lan: getCurrentparam('lang'), siteId: getCurrentparam('siteId') })
