import type { DeviceTable } from '../../components/device/device.ts'
import { batteryViewApi } from './requests.ts'

const seen = ['name', 'onLineStatus', 'alarmStatus', 'batteryHeating', 'lowerTemperature']

/** The unit or pack that a page is about: what the battery view knew of it holds where the cloud says no more. */
export function openPart(param: (name: string) => string) {
  const isPack = param('packSn') !== ''
  const passes = Object.fromEntries(seen.map((name) => [name, param(name)]))
  const { name, onLineStatus, ...marks } = passes
  const load: DeviceTable['load'] = async (about, how) => {
    const reply = await (isPack ? batteryViewApi.packInfo : batteryViewApi.bmuInfo)(about, how)
    return {
      onlineStatus: onLineStatus,
      ...marks,
      ...reply,
      deviceName: (isPack ? reply.packName : reply.bmuName) || name,
    }
  }
  return { isPack, passes, load }
}
