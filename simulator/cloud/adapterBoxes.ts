import { dateText } from '../home/days.ts'
import { askedAbout, changes } from '../home/asked.ts'
import { versionsOf } from '../home/firmware.ts'
import { network } from '../home/network.ts'
import { picture } from '../home/pictures.ts'
import type { Answers, Call } from '../types.ts'

/** The box tells the heat pump when the sun shines, and the car. */
const first = (wifiSn: string) =>
  [
    { deviceType: 1, deviceTypeText: 'Heat pump', name: 'Heat pump', deviceId: '1', loadRatedPower: 2400 },
    {
      deviceType: 3,
      deviceTypeText: 'EV charger',
      name: '',
      deviceId: '2',
      loadRatedPower: 7400,
      deviceSn: 'XC0000041',
    },
  ].map((load) => ({ ...load, wifiSn, workStatus: 1, communicationMode: 1 }))

const loadsOf = ({ world, body }: Call) => world.keep(`loads ${body.wifiSn}`, () => ({ list: first(body.wifiSn) }))

export default {
  'POST /helvan/v1/adapterBox/baseInfo': (call) => {
    const here = askedAbout(call)
    const { place, model, inverter: deviceSn, dongle: wifiSn, online } = here
    const { now, status } = versionsOf(call.world, deviceSn, 4)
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
      dryContact1: 1,
      dryContact2: 0,
      dryContact3: 0,
      dryContact4: 0,
      voltage: 4.2,
      step: 3,
      sgFlag: false,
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
  'POST /helvan/v1/adapterBox/delBoxDetail': (call) => {
    const loads = loadsOf(call)
    loads.list = loads.list.filter(({ deviceId }) => deviceId !== String(call.body.deviceId))
  },
} satisfies Answers
