/*
 * Describes the inverter's three pages as tables: a short view, the live values and the basic
 * data. Each says how to load its values and which rows to show, and can add actions such as
 * renaming or unbinding. The short view leads to the other two through the route names in `more`.
 * Rows are built by `value`, and those in `ifGiven` are for values that some inverters lack.
 */
import { orNothing } from '../../../base/told.ts'
import type { Row, Values } from '../../../components/displayTable.ts'
import { formatByUS, valueTrans } from '../../../components/format.ts'
import { type DeviceTable, ifGiven } from '../../components/device/device.ts'
import image from '../../components/device/pictures/inverter.svg'
import { unbind, updDevName } from '../../components/device/requests.ts'
import { firmwareVersionFields } from '../../components/tables.ts'
import { inverterApi } from './requests.ts'

/**
 * `number` picks the translation: `value('pvPower', 12, 'W')` is named by
 * `deviceDetail.inverterRealTime12`. The number belongs to the name, not to the row's place, so
 * the same pair appears in both `detail` and `brief`.
 */
const value = (key: string, number: number, unit = ''): Row => ({
  key,
  name: `deviceDetail.inverterRealTime${number}`,
  unit,
  format: valueTrans,
})

/**
 * `more` holds names from `routes.ts`, at the top for the basic page and in the section for the
 * live values.
 */
export const detail: DeviceTable = {
  image,
  load: inverterApi.getDetailInfo,
  more: 'InverterBasicDetail',
  sections: [
    {
      title: 'deviceDetail.realTimeData',
      more: 'InverterRealtimeDetail',
      large: true,
      rows: [
        value('pvPower', 12, 'W'),
        value('acPower', 11, 'W'),
        ifGiven(value('batterySoc', 9, '%')),
        ifGiven(value('batteryPower', 13, 'W')),
        value('pvYieldToday', 1, 'kWh'),
        value('acYieldToday', 3, 'kWh'),
      ],
    },
  ],
  network: () => true,
}

/** Values that not every inverter has only show where they come. */
const brief: Row[] = [
  value('pvYieldToday', 1, 'kWh'),
  value('pvYieldTotal', 2, 'kWh'),
  value('acYieldToday', 3, 'kWh'),
  value('acYieldTotal', 4, 'kWh'),
  ifGiven(value('batteryChargeToday', 5, 'kWh')),
  ifGiven(value('batteryChargeTotal', 6, 'kWh')),
  ifGiven(value('batteryDischargeToday', 7, 'kWh')),
  ifGiven(value('batteryDischargeTotal', 8, 'kWh')),
  ifGiven(value('batterySoc', 9, '%')),
  value('ratedPower', 10, 'kW'),
  value('acPower', 11, 'W'),
  value('pvPower', 12, 'W'),
  ifGiven(value('batteryPower', 13, 'W')),
  ifGiven(value('acActivePower', 14, 'W')),
  ifGiven(value('acReactivePower', 15, 'Var')),
  value('epsPower', 16, 'VA'),
  { ...value('powerFactor', 17), format: (factor) => formatByUS(factor, 3) },
  ifGiven(value('gridFrequency', 18, 'Hz')),
  ifGiven(value('pvInsulationResistance', 19, 'Ω')),
  ifGiven(value('workHoursToday', 20)),
  ifGiven(value('workHoursTotal', 21)),
  ifGiven(value('epsYieldToday', 22, 'kWh')),
  ifGiven(value('epsYieldTotal', 23, 'kWh')),
]

/**
 * Loaded again every 60,000 ms, which is once a minute.
 */
export const realtime: DeviceTable = {
  image,
  async load(about, how) {
    // Both requests run at once. Only the recent data has a `catch`, so a failure of the details
    // still fails the whole load.
    const [inverter, data] = await Promise.all([
      inverterApi.getDetailInfo(about, how),
      inverterApi.getRealTimeData(about, how).catch(orNothing(how)),
    ])
    // Recent data is spread last and wins where both have a key. Spreading undefined or null adds
    // nothing, so the details can stand alone.
    return { ...inverter, ...data }
  },
  every: 60_000,
  sections: [{ title: 'deviceDetail.briefInfo', rows: brief }],
}

/** Inverters of type 13 can have other version numbers for their chips, which are shown outside. */
const hasExternalVersions = ({ deviceType, armExternalVersion, dspExternalVersion }: Values) =>
  Number(deviceType) === 13 && armExternalVersion && dspExternalVersion

/**
 * Uses the same request as `detail`, whose answer also supplies the `wsn`, `id` and
 * `displayUnbind` that the actions below rely on.
 */
export const basic: DeviceTable = {
  image,
  load: detail.load,
  rename: {
    // The inverter's `wsn` goes out under the name `wifiSn`.
    save: ({ sn, wsn, id }, devName) => updDevName({ sn, wifiSn: wsn, devName, id }),
    done: 'operateMessage.info5',
  },
  sections: [
    {
      rows: [
        { key: 'deviceTypeName', name: 'deviceDetail.deviceModel' },
        { key: 'sn', name: 'deviceDetail.sn', bold: true, copy: true },
        { key: 'wsn', name: 'deviceDetail.regNo', copy: true },
        { key: 'accessTime', name: 'deviceDetail.accessTime' },
      ],
    },
    {
      title: 'deviceDetail.signInfo',
      when: hasExternalVersions,
      rows: [
        { key: 'armExternalVersion', name: 'deviceDetail.ARMVersion' },
        { key: 'dspExternalVersion', name: 'deviceDetail.DSPVersion' },
      ],
    },
  ],
  firmware: {
    rows: firmwareVersionFields[1]!.map(ifGiven),
    // Type 13 gets a title of its own, the same type that can have external versions; `Number`
    // lets '13' count as well as 13.
    title: ({ deviceType }) => (Number(deviceType) === 13 ? 'deviceDetail.sign' : undefined),
    upgrade: () => ({ moduleType: 1 }),
  },
  remove: {
    // Unbinding goes by `wsn`, not by the inverter's own `sn`, and the request takes a list even
    // for one.
    run: ({ wsn }) => unbind({ wifiSnSet: [wsn] }),
    // Without a `wsn` there would be nothing to unbind by, so permission alone is not enough.
    when: ({ displayUnbind, wsn }) => displayUnbind && wsn,
  },
}
