/*
 * Describes the data hub of a site and how many devices answer on its ports, both decided by
 * whether the site is online.
 */
import { askedAbout } from '../home/asked.ts'
import { picture } from '../home/pictures.ts'
import { serial } from '../home/sites.ts'
import type { Answers } from '../types.ts'

export default {
  'POST /helvan/v1/kolvane/info': (call) => {
    const here = askedAbout(call)
    const sn = serial('dataHub', here.place)
    return {
      devName: here.nameOf(sn, 'Data hub'),
      wifiSn: sn,
      mainPicUrl: picture(call, 'dataHub'),
      onLineStatus: here.online ? 1 : 0,
      onLineStatusStr: here.online ? 'Online' : 'Offline',
    }
  },
  'POST /helvan/v1/kolvane/detailList': (call) => {
    const { online } = askedAbout(call)
    // The last argument is the number of devices that are closed even while the hub is online.
    // COM2 thus shows 1 online and 1 closed, and 0 and 2 when offline.
    const port = (comId: string, categoryTypeStr: string, nums: number, off = 0) => {
      const closeNums = online ? off : nums
      return { comId, categoryTypeStr, nums, onlineNums: nums - closeNums, closeNums }
    }
    return { kolvaneDetailList: [port('COM1', 'Inverter', 1), port('COM2', 'Meter', 2, 1)] }
  },
} satisfies Answers
