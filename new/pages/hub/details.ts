/*
 * Describes three tables about a hub: its home page, its system information and its basic data.
 * Each loads by `wifiSn` and maps the record through the same `fields`. `home` joins two answers
 * and chooses its rows by `scheduleFlag`, while `hubDetail` is built anew for each access record,
 * because renaming depends on it, and also offers firmware and removal.
 */
import { send } from '../../../base/phone.ts'
import { t } from '../../../base/words.ts'
import type { Row } from '../../../components/displayTable.ts'
import { valueTrans } from '../../../components/format.ts'
import { type DeviceTable, ifGiven, isInstallerApp } from '../../components/device/device.ts'
import image from '../../components/device/pictures/hub.svg'
import { unbind, updDevName } from '../../components/device/requests.ts'
import { hubApi } from '../../components/hub/requests.ts'

const fields = {
  name: 'devName',
  online: 'onLineStatus',
  heard: 'uploadTime',
  picture: 'thumbnailPicUrl',
  sn: 'deviceSn',
  wsn: 'wifiSn',
}

/**
 * Flag 1 shows running time and profit, flag 0 shows power and today's yield, so a row never
 * appears in both states.
 */
const runs = (flag: 0 | 1, row: Row): Row => ({ ...row, when: ({ scheduleFlag }) => Number(scheduleFlag) === flag })

export const home: DeviceTable = {
  title: 'Tolmar.intelligentCenter',
  image,
  async load({ wifiSn }, how) {
    // The two requests run side by side, and if either fails the whole load fails.
    const [summary, hub] = await Promise.all([hubApi.getDetail({ wifiSn }, how), hubApi.getBaseInfo({ wifiSn }, how)])
    // Where both answers have the same key, the one from `getDetail` wins.
    return { ...hub, ...summary }
  },
  fields,
  more: 'TolmarDeviceDetail',
  sections: [
    {
      title: 'Tolmar.realTimeInformation',
      more: 'TolmarSystemInfo',
      large: true,
      // Lets only a real 0 or 1 through, as number or text. Without this, an empty or null flag
      // would pass for 0 in `runs`, since Number('') and Number(null) are both 0.
      when: ({ scheduleFlag = '' }) => ['0', '1'].includes(`${scheduleFlag}`),
      rows: [
        runs(1, { key: 'runTime', name: 'Tolmar.intelligentOperation', unit: 'unit.days' }),
        runs(1, { key: 'totalProfit', name: 'Tolmar.increaseRevenue', format: valueTrans }),
        runs(0, { key: 'gridPower', name: 'Tolmar.realTimePower', unit: 'W', format: valueTrans }),
        runs(0, { key: 'yieldtoday', name: 'Tolmar.todayElectricityGeneration', unit: 'kWh', format: valueTrans }),
      ],
    },
  ],
}

export const systemInfo: DeviceTable = {
  title: 'Tolmar.systemInformation',
  image,
  load: ({ wifiSn }, how) => hubApi.getSystemInfo({ wifiSn }, how),
  fields,
  sections: [
    {
      rows: [
        { name: 'Tolmar.systemInformation', tip: 'Tolmar.systemInfoTip' },
        { key: 'uploadTime', name: 'deviceDetail.updateTime' },
        {
          key: 'deviceNum',
          name: 'Tolmar.numberOfDeviceConnections',
          // The unit is looked up when the row is drawn, so it follows the language in use then.
          format: (value) => ({ value, unit: t('Tolmar.tower') }),
        },
        { key: 'onlineNum', name: 'status.online' },
        { key: 'offlineNum', name: 'status.offline' },
        {
          key: 'totalProfit',
          name: 'Tolmar.increaseRevenue',
          // The currency symbol comes from the same record; without one the amount has no unit.
          format: (value, _, { symbol }) => valueTrans(value, symbol ?? ''),
        },
        ifGiven({ key: 'gridPower', name: 'Tolmar.realTimePower', unit: 'W', format: valueTrans }),
        ifGiven({ key: 'yieldtoday', name: 'Tolmar.todayElectricityGeneration', unit: 'kWh', format: valueTrans }),
        {
          key: 'reportInterval',
          name: 'deviceDetail.timeInterval',
          // Seconds become minutes with at most one decimal: 90 gives 1.5, and 300 gives 5,
          // because Number drops the zero of '5.0'.
          format: (seconds) => ({ value: Number((seconds / 60).toFixed(1)), unit: 'min' }),
        },
      ],
    },
  ],
}

/** A hub's name is kept under its access record, which the phone knows. */
export const hubDetail = (accessId: string): DeviceTable => ({
  title: 'station_information.basicInformation',
  image,
  load: ({ wifiSn }, how) => hubApi.getBaseInfo({ wifiSn }, how),
  fields,
  rename: {
    // An empty `accessId` falls back to the `id` of the loaded record.
    save: ({ wsn, id }, devName) => updDevName({ wifiSn: wsn, devName, id: accessId || id }),
    done: 'operateMessage.info19',
  },
  sections: [
    {
      rows: [
        { key: 'deviceSn', label: 'SN', copy: true },
        { key: 'wifiSn', name: 'equipment.list.registered_no', copy: true },
        { key: 'deviceType', name: 'equipment.list.device_type', format: () => 'Tolmar' },
        { key: 'signalStrength', name: 'deviceDetail.signalStrength', unit: 'dBm' },
        { key: 'accessTime', name: 'deviceDetail.accessTime' },
      ],
    },
    { when: () => !isInstallerApp(), rows: [{ key: 'moduleVersion', name: 'deviceDetail.versionList' }] },
  ],
  firmware: {
    // Only a missing type falls back to 3; a 0 would be kept.
    upgrade: ({ wifiSn, upgradeModelType }) => ({ sn: wifiSn, moduleType: upgradeModelType ?? 3 }),
  },
  remove: {
    // The call takes a list, so the single hub is wrapped in one.
    run: ({ wsn }) => unbind({ wifiSnSet: [wsn] }),
    says: 'operateMessage.info13',
    // The refresh is sent first, as nothing can be counted on to run once the page is closed.
    close() {
      send('refreshPage', { pageType: 1 })
      send('closePage')
    },
  },
})
