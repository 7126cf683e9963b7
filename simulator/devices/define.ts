/** A device that can be reached on its dongle's own Wi-Fi, and what its dongle is able to do. */
export interface Device {
  /** What a person calls it. */
  name: string
  sn: string
  /** The dongle's serial number, which is also the first password and names its Wi-Fi. */
  wsn: string
  /** The device-type number, by which the front ends choose its pages. */
  type: number
  category: number
  siteId: string
  firmware: string
  /** Codes of what is wrong with it, joined by commas. */
  faults: string
  dongle: Dongle
}

export interface Dongle {
  /** Answers over https and asks for a token. */
  secure?: true
  /** All that is said with it is enciphered. */
  enciphered?: true
  /** Too old to say what it is: it only takes a password. */
  mute?: true
  /** Speaks in byte frames, as micro inverters do. */
  frames?: true
  /** Gives values as they are shown, not as words, and takes settings by name. */
  direct?: true
  /** Lists the grid standards by nation that its inverter offers. */
  standards?: true
  /** Reaches the cloud over 4G, and has a page of its own. */
  cellular?: true
  batterySystem?: 'master' | 'slave'
  /** In place of the registration number. */
  password?: string
}

/** An inverter without anything special, unless `more` says so. `serials` are its own and its dongle's. */
export function device(name: string, type: number, serials: string, more: Partial<Device> = {}): Device {
  const [sn, wsn] = serials.split(' ') as [string, string]
  return { name, type, sn, wsn, category: 1, siteId: '100003', firmware: '1.05', faults: '', dongle: {}, ...more }
}

export const passwordOf = ({ dongle, wsn }: Device) => dongle.password ?? wsn

/** The cloud tells it to whoever has forgotten the other. */
export const backupPasswordOf = (wsn: string) => String(100_000 + ((Number(wsn.replace(/\D/g, '')) * 7919) % 900_000))

export const takes = (device: Device, password?: string) =>
  password === passwordOf(device) || password === backupPasswordOf(device.wsn)
