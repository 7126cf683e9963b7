import type { DeviceTable } from '../../components/device/device.ts'
import { batteryViewApi } from './requests.ts'

/** What the battery view passes to the page in its address. */
const passed = ['name', 'onLineStatus', 'alarmStatus', 'batteryHeating', 'lowerTemperature']

/** For pages about a unit or, where the address names one, about a pack: what the address tells of it, and how it is loaded. */
export function openPart(param: (name: string) => string) {
  const isPack = param('packSn') !== ''
  const passes = Object.fromEntries(passed.map((name) => [name, param(name)]))
  const { name, onLineStatus, ...marks } = passes
  const load: DeviceTable['load'] = async (about, how) => {
    const reply = await (isPack ? batteryViewApi.packInfo : batteryViewApi.bmuInfo)(about, how)
    return { ...reply, deviceName: reply?.[isPack ? 'packName' : 'bmuName'] || name }
  }
  return { isPack, passes, told: { deviceName: name, onlineStatus: onLineStatus, ...marks }, load }
}
