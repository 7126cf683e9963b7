/*
 * Describes the tables of a box's first, live and basic pages. getInfo loads the facts alone, for
 * the basic page; getAll adds the live values and flattens those of the storage systems, so that
 * every row can find its value by one plain key. The sections and rows then decide from the loaded
 * values whether they are shown, mostly by deviceType and by the type of each circuit.
 */
import { orNothing } from '../../../base/told.ts'
import { t } from '../../../base/words.ts'
import type { Row, Values } from '../../../components/displayTable.ts'
import { valueTrans } from '../../../components/format.ts'
import { type DeviceTable, ifGiven, type Section } from '../../components/device/device.ts'
import image from '../../components/device/pictures/bi.svg'
import { unbind, updDevName } from '../../components/device/requests.ts'
import type { How } from '../../shell/calls.ts'
import { biDeviceApi } from './requests.ts'

/** The address of its pages calls the box `sn`, requests call it `deviceSn`. */
interface About {
  sn: string
  wifiSn: string
}
const asAsked = ({ sn, wifiSn }: About) => ({ deviceSn: sn, wifiSn })

async function getInfo(about: About, how: How): Promise<Values> {
  const info = await biDeviceApi.getBaseInfo(asAsked(about), how)
  // Any status above 0 becomes 1, so 2 counts as online; a missing one, or no answer at all,
  // becomes 0.
  return { ...info, onlineStatus: Number(info?.onlineStatus) > 0 ? 1 : 0 }
}

/** Its facts and its live values. Those of the storage systems get the system's number behind their names. */
async function getAll(about: About, how: How): Promise<Values> {
  // Both requests run at once. A failure of the facts fails the whole load, while one of the live
  // values goes to orNothing, and the code below copes with their absence.
  const [info, live] = await Promise.all([
    getInfo(about, how),
    biDeviceApi.getRealTimeData(asAsked(about), how).catch(orNothing(how)),
  ])
  // For example, vac1 of essRedisDataInfo2 becomes vac12, the key under which realtime looks for
  // it. Without the number the systems would overwrite each other.
  const systems = storages.flatMap((n) =>
    Object.entries(live?.[`essRedisDataInfo${n}`] ?? {}).map(([key, value]) => [`${key}${n}`, value]),
  )
  // Seconds become minutes with one decimal: 90 / 6 is 15, and 15 / 10 is 1.5. Zero, a missing
  // number or one that rounds to 0 gives 5.
  const refreshInterval = Math.round(Number(info.refreshSeconds ?? 0) / 6) / 10 || 5
  // Where both have a field, the facts win over the live values. The nested objects of the storage
  // systems stay in, as realtime tests them to see which systems there are.
  return { ...live, ...Object.fromEntries(systems), ...info, refreshInterval }
}
/**
 * In milliseconds, 60 seconds being 60000. Zero, or a number that is missing, gives undefined and
 * not 0 or NaN.
 */
const every = ({ refreshSeconds }: Values) => Number(refreshSeconds) * 1000 || undefined

const storages = [1, 2, 3, 4]
const circuits = [1, 2, 3]

/**
 * With a line the label is translated at once, as in "L1" and the text for voltage; without one
 * only the key of the text is kept, to be translated later. So rows with a line must not be built
 * while the module loads.
 */
const value = (key: string, name: string, unit: string, line = ''): Row => ({
  key,
  ...(line ? { label: `${line} ${t(name)}` } : { name }),
  unit,
  format: valueTrans,
})
const line = (n: number, voltage: string, current: string) => [
  value(voltage, 'unit.voltage', 'V', `L${n}`),
  value(current, 'unit.current', 'A', `L${n}`),
]

export const detail: DeviceTable = {
  image,
  load: getAll,
  every,
  more: 'BiBasicDetail',
  sections: [
    {
      title: 'deviceDetail.realTimeData',
      more: 'BiRealtimeDetail',
      large: true,
      rows: [value('feedinpower', 'unit.gridPower', 'W'), value('loadPower', 'deviceDetail.backupLoad', 'W')],
    },
  ],
  network: () => true,
}

/** The heading above the loads. */
const channels: Row = {
  key: 'biproCh1Load1Type',
  name: 'deviceDetail.pipeline',
  // Puts the word for power where a value would be; the value under the key is not used.
  format: () => t('unit.power'),
}

/** A circuit of 120 V has two loads, one of 240 V has one. */
const loadsOf = (n: number): Row[] => {
  // Number() lets the type come as 161 or '161'. A circuit with another type, or none, shows no
  // load.
  const isType = (...types: number[]) => ({ when: (at: Values) => types.includes(Number(at[`biproCh${n}Load1Type`])) })
  const load = (m: number, label: string): Row => ({
    key: `biproCh${n}Load${m}Power`,
    label,
    unit: 'W',
    format: valueTrans,
  })
  // The first load is listed twice with different labels, but the two conditions exclude each
  // other.
  return [
    { ...load(1, `CH${n}-1`), ...isType(160) },
    { ...load(2, `CH${n}-2`), ...isType(160) },
    { ...load(1, `CH${n}`), ...isType(161) },
  ]
}

const isSmall = ({ deviceType }: Values) => Number(deviceType) === 1
/**
 * Without a deviceType the box counts as a full one, yet not as one with others, so it gets the
 * plain backup title.
 */
const hasAll = (values: Values) => !isSmall(values)

const backup = (title: string, when: Section['when']): Section => ({
  title,
  when,
  rows: [value('loadPower', 'unit.power', 'W')],
})
const hasOthers = ({ deviceType }: Values) => Number(deviceType) === 2

/** A function, as some labels are put together from texts, which must be loaded first. */
export const realtime = (): DeviceTable => ({
  image,
  load: getAll,
  every,
  sections: [
    {
      rows: [
        { key: 'lastUpdateTime', name: 'deviceDetail.updateTime' },
        { key: 'refreshInterval', name: 'deviceDetail.timeInterval', unit: 'min' },
      ],
    },
    {
      rows: storages.flatMap((n) => {
        // The whole object of the system is the condition: its four rows come and go together,
        // even if single values are missing.
        const when = (values: Values) => values[`essRedisDataInfo${n}`]
        return [
          { label: `ESS${n}`, when },
          { ...value(`vac1${n}`, 'unit.voltage', 'V'), when },
          { ...value(`gridpower${n}`, 'unit.power', 'W'), when },
          { ...value(`solarEnergyToday${n}`, 'deviceDetail.todayPvKwh', 'kWh'), when },
        ]
      }),
    },
    {
      title: 'deviceDetail.solarInverter',
      when: hasAll,
      rows: [
        value('vSolarInv', 'unit.voltage', 'V'),
        value('biproSolarInverterCurrent', 'unit.current', 'A'),
        value('biproSolarInverterPower', 'unit.power', 'W'),
        value('solarInvEnergyToday', 'deviceDetail.todayPvKwh2', 'kWh'),
      ],
    },
    {
      title: 'deviceDetail.generator',
      rows: [
        ...line(1, 'genL1Vol', 'genL1Cur'),
        ...line(2, 'genL2Vol', 'genL2Cur'),
        value('genEnergyToday', 'deviceDetail.todayPvKwh2', 'kWh'),
      ],
    },
    { title: 'deviceDetail.smartLoads', when: hasAll, rows: [channels, ...circuits.flatMap(loadsOf)] },
    backup('deviceDetail.backupLoad', (values) => !hasOthers(values)),
    backup('deviceDetail.backupLoadAdd', hasOthers),
    {
      title: 'deviceDetail.grid',
      rows: [
        ...line(1, 'loadVoltL1N', 'loadCurrentL1N'),
        ...line(2, 'loadVoltL2N', 'loadCurrentL2N'),
        value('feedinpower', 'unit.power', 'W'),
        value('gridFreq', 'unit.frequency', 'Hz'),
      ],
    },
  ],
})

export const basic: DeviceTable = {
  image,
  load: getInfo,
  rename: {
    // The loaded facts call it wsn, the request wifiSn.
    save: ({ sn, wsn, id }, devName) => updDevName({ sn, wifiSn: wsn, devName, id }),
    done: 'operateMessage.info5',
  },
  sections: [
    {
      rows: [
        { key: 'deviceTypeName', name: 'deviceDetail.deviceModel' },
        { key: 'sn', label: 'SN', bold: true, copy: true },
        { key: 'wsn', name: 'deviceDetail.regNo', copy: true },
        { key: 'accessTime', name: 'deviceDetail.accessTime' },
      ],
    },
  ],
  firmware: {
    rows: [ifGiven({ key: 'biVersion', label: 'BI' })],
    // It gets its firmware through its inverter.
    upgrade: ({ inverterSn, inverterType }) => ({ moduleType: 1, sn: inverterSn, deviceType: inverterType }),
  },
  remove: {
    run: ({ wsn }) => unbind({ wifiSnSet: [wsn] }),
    // Without a wsn the request would name no device, so removal is not offered then.
    when: ({ displayUnbind, wsn }) => displayUnbind && wsn,
  },
}
