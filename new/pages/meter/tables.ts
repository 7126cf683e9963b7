import { orNothing } from '../../../base/told.ts'
import { t } from '../../../base/words.ts'
import type { ChartSeries } from '../../../components/charts/options.ts'
import { asSent, type Row, type Values } from '../../../components/displayTable.ts'
import { formatByUS, valueTrans } from '../../../components/format.ts'
import type { DeviceTable } from '../../components/device/device.ts'
import image from '../../components/device/pictures/meter.svg'
import { updDevName } from '../../components/device/requests.ts'
import { meterApi } from './requests.ts'

/** The device's numbers come from the address, since not every reply has them. */
const fields = {
  sn: 'deviceSn',
  wsn: 'wifiSn',
  online: 'online',
  heard: 'lastUpdateTime',
  picture: 'thumbnailPicUrl',
  type: 'meterType',
}

export const realtime: DeviceTable = {
  title: 'meterDetails.realTimeInformation',
  image,
  async load(about, how) {
    const meter = await meterApi.getMeterList(about, how)
    const data = await meterApi.getRealTimeData({ ...about, deviceType: meter?.meterType }, how).catch(orNothing(how))
    return { ...meter, ...data, ...about }
  },
  fields,
  every: 60_000,
  more: 'MeterBasic',
  sections: [{ rows: [{ key: 'lastUpdateTime', name: 'deviceDetail.updateTime' }] }],
}

export const basic: DeviceTable = {
  image,
  load: async (about, how) => ({
    versionTitle: t('deviceDetail.checkUpdate'),
    ...(await meterApi.getMeterList(about, how)),
    ...about,
  }),
  fields,
  rename: {
    save: ({ wsn, sn, id }, devName) => updDevName({ wifiSn: wsn, sn, devName, id }),
    done: 'operateMessage.info5',
  },
  sections: [
    {
      rows: [
        { key: 'deviceSn', name: 'deviceDetail.sn', copy: true },
        { key: 'meterTypeText', name: 'meterDetails.deviceModel' },
      ],
    },
  ],
  firmware: { rows: [{ key: 'softVer', name: 'meterDetails.meterVersion' }], upgrade: () => ({ moduleType: 8 }) },
}

/** The kinds of values that a meter sends, with their decimals. */
const kinds: [map: string, name: string, decimals: number][] = [
  ['yieldMap', 'electricityLevel', 2],
  ['pmap', 'power', 2],
  ['umap', 'voltage', 1],
  ['imap', 'electricCurrent', 2],
  ['pfmap', 'currentPowerFactor', 3],
  ['freqMap', 'other', 2],
]

/** Power takes the unit that suits its size. All else stays as it was sent: people compare it with the meter's display. */
const fixed =
  (decimals: number): Row['format'] =>
  (given, unit) => {
    const { value, unit: shown } = /^k?W$/.test(unit) ? valueTrans(given, unit) : { value: given, unit }
    return { value: formatByUS(value, shown === 'W' ? 0 : decimals), unit: shown }
  }

/** What was measured, as one table for each circuit. */
export const measured = (meter: Values) =>
  kinds.map(([map, name, decimals]) => ({
    title: t(`meterDetails.${name}`),
    circuits: [0, 1]
      .slice(0, Number(meter.meterLoop) === 1 ? 2 : 1)
      .map((circuit) => ({ circuit, ...asSent(meter[map]?.[circuit], fixed(decimals)) }))
      .filter(({ rows }) => rows.length),
  }))

const curves = {
  power: { P: '', t: 'combinedActivePower', a: 'AphaseActivePower', b: 'BphaseActivePower', c: 'CphaseActivePower' },
  energy: { imp: 'positivePower', exp: 'reverseElectricQuantity' },
}

/** The curves of a day, the bars of longer periods: of one circuit, or numbered for two. */
export const seriesOf = (dimension: number, dual: boolean): ChartSeries[] =>
  (dual ? [1, 2] : [1]).flatMap((circuit) => {
    const own = (keyName: string, name: string, unit: string): ChartSeries => ({
      keyName,
      unit,
      label: `${dual ? circuit : ''}${t(`meterDetails.${name}`)}`,
    })
    return dimension > 1
      ? Object.entries(curves.energy).map(([way, name]) => own(`${way}YieldToday${circuit}`, name, 'kWh'))
      : ['t', 'a', 'b', 'c'].map((phase) => own(`P${phase}${circuit === 2 ? 2 : ''}`, curves.power[phase as 't'], 'W'))
  })
