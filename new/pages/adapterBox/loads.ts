import { Link2, Unlink2 } from '@lucide/vue'
import { t } from '../../../base/words.ts'
import type { Row, Values } from '../../../components/displayTable.ts'
import { valueTrans } from '../../../components/format.ts'
import { getObjMap, named } from '../../../components/names.ts'
import type { Words } from '../../../device/places.ts'
import type { DeviceTable } from '../../components/device/device.ts'
import type { Mark } from '../../components/device/MarkBox.vue'
import heatPump from '../../components/device/pictures/heatPump.svg'
import waterHeater from '../../components/device/pictures/waterHeater.svg'
import { adapterBox, charger, type BoxType, type Load } from './requests.ts'

export const imageOf = (type: unknown) => (Number(type) === 2 ? waterHeater : heatPump)

/** The loads of a box of the second generation. Those of the third can be chargers, too, which have pages of their own. */
export const kinds = named(
  [1, 'adapterBoxDetails.heatPump'],
  [2, 'adapterBoxDetails.immersionWaterHeater'],
  [4, 'meterDetails.other'],
)
/** Until somebody names a load, it goes by its kind. */
const nameOf = ({ name, deviceTypeText, deviceType }: Values) =>
  name || deviceTypeText || getObjMap(kinds)[Number(deviceType)]

const inBox = (wifiSn: string, load: string | number) => [wifiSn, String(load ?? '').padStart(2, '0')].join('')
/** The number that is shown for a load. Only a charger has a serial number. */
export const numberOf = ({ deviceType, deviceSn, wifiSn, deviceId }: Load) =>
  deviceType === charger ? `SN: ${deviceSn ?? ''}` : `ID: ${inBox(wifiSn, deviceId)}`

/** Whether the load is connected to its box. */
const isHeard = ({ workStatus }: Values) => Boolean(Number(workStatus))
export const loadMarks: Mark[] = [
  { icon: Link2, tone: 'good', when: isHeard },
  { icon: Unlink2, tone: 'bad', when: (load) => load.workStatus !== undefined && !isHeard(load) },
]

const identity: Row[] = [
  { key: 'deviceTypeText', name: 'adapterBoxDetails.loadType', bold: true },
  { key: 'number', name: 'adapterBoxDetails.loadId' },
  { key: 'loadType', name: 'adapterBoxDetails.loadModle' },
  { key: 'communicationModeValue', name: 'adapterBoxDetails.commMethod' },
  {
    key: 'loadRatedPower',
    name: 'adapterBoxDetails.loadRatedPower',
    format: (watts) => ({ value: Number((watts / 1000).toFixed(2)), unit: 'kW' }),
    copy: true,
  },
]
/** Only a load that is switched by a signal has a port for it. */
const port = (signal: number): Row => ({
  key: 'doType',
  name: 'adapterBoxDetails.doPort',
  when: ({ communicationMode }) => Number(communicationMode) === signal,
})

/** The basic data of a load, and how it is connected to its box. */
export const basicOf = (boxType: BoxType): DeviceTable => ({
  image: heatPump,
  fields: { name: 'name' },
  async load({ wifiSn, deviceId }, how) {
    const load = await adapterBox.getboxBaseInfo({ wifiSn, deviceType: boxType, deviceId }, how)
    // Nobody tells which version it has.
    const versionTitle = t('deviceDetail.checkUpdate')
    return load && { ...load, name: nameOf(load), versionTitle, number: inBox(wifiSn, deviceId) }
  },
  sections: [{ rows: [...identity, port(boxType === 1 ? 2 : 3)] }],
})

/** The phases of a load, which are in its registers: all three, or one. None is chosen for a load that needs no meter. */
export const phaseRows: Row[] = [
  { key: 'type', name: 'adapterBoxDetails.phaseType' },
  { key: 'phase', name: 'adapterBoxDetails.phaseSelection', when: ({ phase }) => phase },
]
export function phaseOf(word: number): Values {
  if (!word) return {}
  if (word === 4) return { type: t('adapterBoxDetails.threePhase') }
  return { type: t('adapterBoxDetails.singlePhase'), phase: `L${word}` }
}

const rounded: Row['format'] = (value) => valueTrans(value).value

/** The present consumption of a load. */
export const realtime = (): DeviceTable => {
  const live: Row[] = [
    { key: 'consumePower', name: 'deviceDetail.realPower', unit: 'W', format: rounded },
    { key: 'consumeEnergy', name: 'adapterBoxDetails.yieldTotal', unit: 'kWh', format: rounded },
    ...['A', 'B', 'C'].flatMap((phase, index): Row[] => [
      { key: `voltage${phase}`, label: `${t('unit.voltage')} L${index + 1}`, unit: 'V', format: rounded },
      { key: `current${phase}`, label: `${t('unit.current')} L${index + 1}`, unit: 'A', format: rounded },
    ]),
  ]
  return {
    image: heatPump,
    fields: { name: 'name', online: 'heard', heard: 'uploadTimeVal' },
    async load({ wifiSn, deviceId }, how) {
      const load = await adapterBox.getBoxDeviceRealTimeData({ wifiSn, deviceType: 2, deviceId }, how)
      const values = live.map(({ key }) => [key, load?.[key!] || 0])
      return load && { ...load, name: nameOf(load), ...Object.fromEntries(values), heard: Number(isHeard(load)) }
    },
    sections: [
      { title: 'deviceDetail.briefInfo', rows: [...live, { key: 'uploadTimeVal', name: 'deviceDetail.updateTime' }] },
    ],
  }
}

/** Only the most important of these values. */
export function running(): DeviceTable {
  const live = realtime()
  const [card] = live.sections
  return {
    ...live,
    more: 'AdapterBoxG3HeatPumpBasic',
    sections: [{ ...card, large: true, rows: card!.rows.slice(0, 2), more: 'AdapterBoxG3HeatPumpRealtime' }],
  }
}

export const stateRowsG2: Row[] = [
  { key: 'mode', name: 'EVChange.mode' },
  { key: 'state', name: 'adapterBoxDetails.runningState' },
]
/** The state of a load of a box of the second generation, which has one step for all loads, or a signal for each. */
export function stateOfG2(at: Words, load: number, method: unknown): Values {
  const text = (name: string) => t(`adapterBoxDetails.${name}`)
  const [mode, step, signal] = [at(7), at(8), at(load)]
  if (mode === undefined || method === undefined) return {}
  return {
    mode: text(mode === 1 ? 'intelligentMode' : 'manualMode'),
    state: Number(method) === 2 ? text(signal === 1 ? 'signalON' : 'signalOFF') : `${text('step')} ${step}`,
  }
}

export const renaming = (wifiSn: string, deviceId: string): DeviceTable['rename'] => ({
  save: async (_, name) => ({ flag: Boolean(await adapterBox.updateLoadName({ wifiSn, name, deviceId })) }),
  done: 'operateMessage.info5',
})
