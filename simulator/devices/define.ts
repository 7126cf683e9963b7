/** A device that can be reached on its dongle's own Wi-Fi, and what its dongle is able to do. */
export interface Device {
  /** The name in the phone's list. */
  name: string
  sn: string
  /** The dongle's serial number, which is also the first password and names its Wi-Fi. */
  wsn: string
  /** The device-type number, by which the front ends choose its pages. */
  type: number
  category: number
  siteId: string
  firmware: string
  /** Codes of its faults, joined by commas. */
  faults: string
  dongle: Dongle
}

export interface Dongle {
  /** Answers over https and asks for a token. */
  secure?: true
  /** Requests and answers are encrypted. */
  enciphered?: true
  /** Too old to report its type: it only accepts a password. */
  mute?: true
  /** Speaks in byte frames, as micro inverters do. */
  frames?: true
  /** Sends values as they are shown, not as registers, and takes settings by name. */
  direct?: true
  /** Has a list of the inverter's grid standards by country. */
  standards?: true
  /** Reaches the cloud over 4G, and has a page of its own. */
  cellular?: true
  batterySystem?: 'master' | 'slave'
  /** Its password, if it isn't the registration number. */
  password?: string
}

/** Defines a device, by default an inverter. `serials` has its serial number and that of its dongle. */
export function device(name: string, type: number, serials: string, more: Partial<Device> = {}): Device {
  const [sn, wsn] = serials.split(' ') as [string, string]
  return { name, type, sn, wsn, category: 1, siteId: '100003', firmware: '1.05', faults: '', dongle: {}, ...more }
}

export const passwordOf = ({ dongle, wsn }: Device) => dongle.password ?? wsn

/** The second password, which the cloud gives to users who have forgotten theirs. */
export const backupPasswordOf = (wsn: string) => String(100_000 + ((Number(wsn.replace(/\D/g, '')) * 7919) % 900_000))

export const takes = (device: Device, password?: string) =>
  password === passwordOf(device) || password === backupPasswordOf(device.wsn)
