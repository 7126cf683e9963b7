import type { Front } from '../../accessories/accessory.ts'
import { leave } from './leave.ts'
import { cloud } from './requests.ts'

export const accessoryFront: Front = {
  cloud({ deviceType }) {
    // Another one can be entered while this one still has writes in its queue.
    const about = { ...cloud.device(), deviceType }
    // A box is known by its dongle alone.
    if (!deviceType) about.inverterSn = ''
    return { ...cloud, device: () => about }
  },
  leave,
}
