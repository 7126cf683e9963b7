/*
 * Describes a data hub's two device pages. Both spread `hub`, which loads the data and maps its
 * fields to common names such as `wsn`; renaming and unbinding then work with those names.
 */
import type { DeviceTable } from '../../components/device/device.ts'
import image from '../../components/device/pictures/dataHub.svg'
import { unbind, updDevName } from '../../components/device/requests.ts'
import { kolvaneApi } from './requests.ts'

const hub: Pick<DeviceTable, 'image' | 'load' | 'fields' | 'pictured'> = {
  image,
  pictured: '/main',
  async load({ wifiSn, siteId, deviceSn, id }, how) {
    const found = await kolvaneApi.getKolvaneBaseInfo({ wifiSn, siteId }, how)
    // The order matters: `deviceSn` and `id` from the address only fill in what the reply lacks,
    // while the status comes last to replace the reply's. "1" becomes 1; "0" or a missing status
    // becomes 0.
    return found && { deviceSn, id, ...found, onLineStatus: Number(found.onLineStatus) ? 1 : 0 }
  },
  fields: { name: 'devName', status: 'onLineStatusStr', online: 'onLineStatus', sn: 'deviceSn', wsn: 'wifiSn' },
}

export const home: DeviceTable = { ...hub, more: 'KolvaneBasicDetail', sections: [] }

export const basic: DeviceTable = {
  ...hub,
  title: 'station_information.basicInformation',
  rename: {
    save: ({ wsn, id }, devName) => updDevName({ wifiSn: wsn, devName, id }),
    done: 'operateMessage.info5',
  },
  sections: [
    {
      rows: [
        { key: 'deviceSn', name: 'deviceDetail.sn', copy: true },
        { key: 'wifiSn', name: 'deviceDetail.regNo', copy: true },
      ],
    },
  ],
  remove: { run: ({ wsn }) => unbind({ wifiSnSet: [wsn] }), ask: 'deviceDetail.unbindTips' },
}
