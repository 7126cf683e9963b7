import type { Load } from '../../new/pages/adapterBox/requests.ts'
import { refuse } from '../answer.ts'
import { findDevice } from '../devices/find.ts'
import { registersOf } from '../devices/registers.ts'
import { dateText, momentText } from '../home/days.ts'
import { clearBlock, writeBlock } from '../home/boxes.ts'
import { askedAbout, changes } from '../home/asked.ts'
import { versionsOf } from '../home/firmware.ts'
import { network } from '../home/network.ts'
import { bars, lines, type Period, round } from '../home/periods.ts'
import { picture } from '../home/pictures.ts'
import type { Answers, Call } from '../types.ts'

type SimulatedLoad = Pick<
  Load,
  'deviceType' | 'deviceTypeText' | 'name' | 'deviceId' | 'loadRatedPower' | 'deviceSn'
> & { loadType?: string }

/** The loads that the simulated boxes control. */
const heatPump: SimulatedLoad = {
  deviceType: 1,
  deviceTypeText: 'Heat pump',
  name: 'Heat pump',
  deviceId: '1',
  loadType: 'HP 8',
  loadRatedPower: 2400,
}
const charger: SimulatedLoad = {
  deviceType: 3,
  deviceTypeText: 'EV charger',
  name: '',
  deviceId: '2',
  loadRatedPower: 7400,
  deviceSn: 'XC0000041',
}
const first = (wifiSn: string, isFirst: boolean) => ({
  /** The user hasn't told yet what is connected to the box. */
  isNew: isFirst,
  list: (isFirst ? [heatPump] : [heatPump, charger]).map((load) => ({
    ...load,
    wifiSn,
    workStatus: isFirst ? 0 : 1,
    communicationMode: isFirst ? 2 : 4,
  })),
})

/** The loads of a box. Its generation is in `boxType` or, if that is missing, in `deviceType`. */
const loadsOf = ({ world, body: { wifiSn, boxType, deviceType } }: Call) => {
  const isFirst = Number(boxType ?? deviceType) === 1
  return world.keep(`loads ${wifiSn} ${isFirst}`, () => first(wifiSn, isFirst))
}

const kinds = ['', 'Heat pump', 'Immersion heater', 'EV charger', 'Other']
const firstMethods = ['DO', 'AO', 'SG Ready']
const methods = ['', 'Load port', 'Modbus TCP', 'Signal', 'DO steps', 'AO steps']

async function loadOf(call: Call) {
  const { world, body } = call
  const load = loadsOf(call).list.find(({ deviceId }) => deviceId === String(body.deviceId))
  if (!load) return refuse('This load is not known.')
  const { place, online, energy, now } = askedAbout(call)
  const isFirst = Number(body.deviceType) === 1
  const box = isFirst ? await registersOf(world, findDevice(body.wifiSn)!) : undefined
  const communicationMode = box ? box.words.get(9)! : load.communicationMode
  const { flows, total } = energy.at(now)
  // Only the first load consumes something, as in its chart.
  const share = load.deviceId === '1' ? 1 : 0
  const used = online ? share * flows.heatPump : 0
  return {
    ...load,
    communicationMode,
    communicationModeValue: (box ? firstMethods : methods)[communicationMode],
    doType: 'D1',
    connectBat: place.plan.battery ? 1 : 0,
    sn: load.deviceSn ?? body.wifiSn,
    wsn: body.wifiSn,
    onlineStatus: online ? 1 : 0,
    uploadTimeVal: momentText(now),
    reportInterval: 60,
    consumePower: Math.round(used),
    consumeEnergy: round(share * total.heatPump),
    ...Object.fromEntries(['A', 'B', 'C'].map((phase) => [`voltage${phase}`, online ? 231 : 0])),
    ...Object.fromEntries(['A', 'B', 'C'].map((phase) => [`current${phase}`, round(used / 3 / 231)])),
  }
}

export default {
  'POST /helvan/v1/adapterBox/baseInfo': async (call) => {
    const here = askedAbout(call)
    const { place, model, inverter: deviceSn, dongle: wifiSn, online } = here
    const { now, status } = versionsOf(call.world, deviceSn, 4)
    const { words } = await registersOf(call.world, findDevice(wifiSn)!)
    return {
      ...network(here),
      devName: here.nameOf(deviceSn, model.name),
      deviceTypeText: `Adapter Box G${Number(call.body.deviceType) + 1}`,
      deviceSn,
      wifiSn,
      accessId: deviceSn,
      onLineStatus: online ? 1 : 0,
      boxConnectWithInv: online,
      mainPicUrl: picture(call, 'adapterBox'),
      thumbnailPicUrl: picture(call, 'adapterBox'),
      accessTime: `${dateText(place.built)} 12:40:00`,
      version: now.deviceVersion,
      armVersion: now.armVersion,
      upgradeStatus: status,
      connectBat: place.plan.battery ? 1 : 0,
      ...Object.fromEntries([1, 2, 3, 4].map((load) => [`dryContact${load}`, words.get(load) ?? 0])),
      voltage: 4.2,
      step: words.get(8),
      sgFlag: words.get(9) === 2,
    }
  },
  'POST /helvan/v1/adapterBox/boxRestByWifiSnG3': () => true,
  'POST /helvan/v1/adapterBox/delAdapterBox': ({ world, body }) => changes(world).removed.add(body.wifiSn).size > 0,
  'POST /helvan/v1/adapterBox/queryBoxList': (call) => {
    const { list } = loadsOf(call)
    const taken = list.map(({ deviceId }) => deviceId)
    return {
      boxDetailInfoList: list,
      serialNumberIdList: ['1', '2', '3', '4'].filter((id) => !taken.includes(id)),
      chargeSiteIdWithBoxNotEqualFlag: false,
    }
  },
  'POST /helvan/v1/adapterBox/querySelectList': ({ body }) => {
    const contacts = ['D1', 'D2', 'D3', 'D4']
    const lists = [contacts, ['RS485-1', 'RS485-2'], methods.slice(1)]
    return body.selectTypeList.map((list: number) => lists[list]!.map((name, index) => ({ name, value: index + 1 })))
  },
  'POST /helvan/v1/adapterBox/addBoxDetail': async (call) => {
    const { wifiSn, boxType, deviceId, deviceType, name = '', loadType, loadRatedPower, regData } = call.body
    const values = regData.map(({ reg, value }: { reg: number; value: number }) => ({ reg, val: value }))
    const id = String(deviceId)
    const { list } = loadsOf(call)
    if (list.some((load) => load.deviceId === id)) return false
    const isFirst = Number(boxType) === 1
    if (isFirst) (await registersOf(call.world, findDevice(wifiSn)!)).write(values)
    else if (!writeBlock(call.world, wifiSn, id, values)) return false
    const deviceTypeText = kinds[deviceType]!
    const sort = { deviceType, deviceTypeText, name, deviceId: id, loadType, loadRatedPower, wifiSn }
    list.push({ ...sort, workStatus: isFirst ? 0 : 1, communicationMode: Number(call.body.communicationMode) })
    return true
  },
  'POST /helvan/v1/adapterBox/delBoxDetail': (call) => {
    const { wifiSn, boxType, deviceId: removed } = call.body
    const loads = loadsOf(call)
    loads.list = loads.list.filter(({ deviceId }) => deviceId !== String(removed))
    if (Number(boxType) !== 1) clearBlock(call.world, wifiSn, String(removed))
  },
  'POST /helvan/v1/adapterBox/getInitFlag': (call) => loadsOf(call).isNew,
  'POST /helvan/v1/adapterBox/addDefaultBox': (call) => {
    loadsOf({ ...call, body: { ...call.body, boxType: 1 } }).isNew = false
    return true
  },
  'POST /helvan/v1/adapterBox/boxBaseInfo': loadOf,
  'POST /helvan/v1/adapterBox/getBoxDeviceRealTimeData': loadOf,
  /** Sends consumption as negative values, which pages must be able to handle. */
  'GET /helvan/v1/deviceEnergy/getLoadsYields': (call) => {
    const { energy, now } = askedAbout(call)
    const period: Period = { ...call.query, dimension: call.query.type }
    const share = call.query.deviceId === '1' ? -1 : 0
    return Number(period.dimension) === 1
      ? lines(energy, period, now, ({ flows }) => ({ consumePower: share * flows.heatPump }))
      : bars(energy, period, now, ({ heatPump }) => ({ consumeEnergy: share * heatPump }))
  },
  'POST /helvan/v1/adapterBox/updateBoxName': ({ world, body }) => {
    for (const isFirst of [true, false])
      for (const load of world.keep(`loads ${body.wifiSn} ${isFirst}`, () => first(body.wifiSn, isFirst)).list)
        if (load.deviceId === String(body.deviceId)) load.name = body.name
    return true
  },
} satisfies Answers
