import type { RouteLocation } from 'vue-router'
import type { Front } from '../../accessories/accessory.ts'
import { session } from '../../base/storage.ts'
import { leave } from './leave.ts'
import { cloud } from './requests.ts'

const inHand = () => `${session('sn')} ${session('wifiSn')}`

/** Each entry of the history knows the device that it was opened for: Back can lead there with another one in hand. */
export const keepDevice = () => history.replaceState({ ...history.state, device: inHand() }, '')

function elsewhere({ fullPath, redirectedFrom }: RouteLocation) {
  const { current, device } = history.state ?? {}
  if (redirectedFrom || current !== fullPath || !device || device === inHand()) return
  return session('pileType') ? '/ev-charge' : '/'
}

export const accessoryFront: Front = {
  cloud({ deviceType }) {
    // Another one can be entered while this one still has writes in its queue.
    const about = { ...cloud.device(), deviceType }
    // A box is known by its dongle alone.
    if (!deviceType) about.inverterSn = ''
    return { ...cloud, device: () => about }
  },
  leave,
  elsewhere,
}
