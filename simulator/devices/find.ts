/*
 * Finds the device behind a serial number, either in the list of devices or by reading a site out
 * of the number and building an inverter for it.
 */
import { models, placeOf, readSerial, serial, siteId } from '../home/sites.ts'
import { deviceOf } from './all.ts'
import type { Device } from './define.ts'

/** Finds a device by its serial number, or by that of its dongle. */
export function findDevice(text: string | null | undefined): Device | undefined {
  const listed = deviceOf(text)
  const read = listed ? undefined : readSerial(text ?? '')
  // `read` is also undefined for a listed device, so this returns both the listed device and the
  // undefined for an unreadable number.
  if (!read) return listed
  const place = placeOf(read.number)
  const { type, name } = models[place.model]
  return {
    name,
    type,
    sn: serial('inverter', place, read.which),
    wsn: serial('dongle', place, read.which),
    category: 1,
    siteId: siteId(place),
    firmware: '1.05',
    faults: '',
    dongle: {},
  }
}
