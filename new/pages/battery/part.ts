import type { DeviceTable } from '../../components/device/device.ts'
import { batteryViewApi } from './requests.ts'

const seen = ['name', 'onLineStatus', 'alarmStatus', 'batteryHeating', 'lowerTemperature']

/** The unit or pack that a page is about, as the battery view has seen it, and what the cloud knows of it. */
export function openPart(param: (name: string) => string) {
  const isPack = param('packSn') !== ''
  const passes = Object.fromEntries(seen.map((name) => [name, param(name)]))
  const { name, onLineStatus, ...marks } = passes
  const load: DeviceTable['load'] = async (about, how) => {
    const reply = await (isPack ? batteryViewApi.packInfo : batteryViewApi.bmuInfo)(about, how)
    return { ...reply, deviceName: reply?.[isPack ? 'packName' : 'bmuName'] || name }
  }
  return { isPack, passes, told: { deviceName: name, onlineStatus: onLineStatus, ...marks }, load }
}
