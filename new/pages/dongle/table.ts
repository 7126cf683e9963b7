/*
 * Describes a dongle's detail page as data: how to load it, which rows to show, and how to rename,
 * upgrade or remove it. What `load` returns feeds the rest, so the `wsn` it sets is the one that
 * renaming and unbinding send to the cloud.
 */
import { t } from '../../../base/words.ts'
import { type DeviceTable, ifGiven } from '../../components/device/device.ts'
import image from '../../components/device/pictures/dongle.svg'
import { unbind, updDevName } from '../../components/device/requests.ts'
import { dongleApi } from './requests.ts'

export const dongle: DeviceTable = {
  image,
  async load({ wifiSn }, how) {
    const info = await dongleApi.getDongleInfo({ wsn: wifiSn }, how)
    // The number in the address wins over the reply's, so that no other dongle is renamed or removed.
    return info && { ...info, wsn: wifiSn }
  },
  fields: { name: 'devName' },
  rename: {
    // The request calls the number `wifiSn`, though the loaded data has it as `wsn`.
    save: ({ wsn, id }, devName) => updDevName({ wifiSn: wsn, devName, id }),
    done: 'operateMessage.info19',
  },
  sections: [
    {
      title: 'deviceDetail.realTimeData',
      rows: [
        {
          key: 'onlineStatus',
          name: 'equipment.workingCondition',
          // Both 1 and "1" count as online; anything else, even a missing status, shows as
          // offline.
          format: (status) => t(Number(status) === 1 ? 'status.online' : 'status.offline'),
        },
        { key: 'lastUpdate', name: 'deviceDetail.updateTime' },
      ],
    },
    {
      rows: [
        { key: 'devName', name: 'equipment.list.device_name', edit: true },
        { key: 'sn', name: 'deviceDetail.associationSn', copy: true },
        { key: 'devTypeName', name: 'equipment.list.device_model' },
        { key: 'wsn', name: 'deviceDetail.regNo', copy: true },
        { key: 'iccid', label: 'ICCID', copy: true, when: ({ needIccid }) => needIccid },
        { key: 'accessTime', name: 'deviceDetail.accessTime' },
      ],
    },
  ],
  firmware: {
    rows: [ifGiven({ key: 'version', name: 'deviceDetail.version' })],
    // The reply's `upgradeModelType` is passed as the module type, and `bindDeviceType` as the
    // device type.
    upgrade: ({ upgradeModelType, bindDeviceType }) => ({ moduleType: upgradeModelType, deviceType: bindDeviceType }),
  },
  remove: { run: ({ wsn }) => unbind({ wifiSnSet: [wsn] }) },
  // The phone can only help a dongle on Wi-Fi, without a cable or a SIM card.
  network: ({ noLanOr4GFlag = true }) => noLanOr4GFlag,
}
