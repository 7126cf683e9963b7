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
  batterySystem?: 'master' | 'slave'
  /** In place of the registration number. */
  password?: string
}

const device = (
  name: string,
  type: number,
  [sn, wsn]: [string, string],
  dongle: Dongle = {},
  { category = 1, siteId = '100003', firmware = '1.05' } = {},
): Device => ({ name, type, sn, wsn, dongle, category, siteId, firmware })

/** What an installer finds in the cellars of a day. */
export const devices: Device[] = [
  device('Wendra LV 10, storage inverter', 33, ['HB0000011', 'WF0000011'], { secure: true }, { siteId: '100001' }),
  device('Sapol LV 5, storage inverter', 46, ['HB0000031', 'WF0000031'], { secure: true, enciphered: true }),
  device('Hybrid LV 6, storage inverter', 102, ['HL60A2107', 'WFHL62107'], { password: '246810' }),
  device('Boost Air Mini 3, roof only', 4, ['HB0000021', 'WF0000021'], { mute: true }, { siteId: '100002' }),
  device('Micro inverter, two panels', 28, ['MI28A0021907', 'WFMI21907'], { frames: true }, { category: 2 }),
  device('Commercial inverter', 104, ['HC104A0040', 'WFHC10440'], {}, { siteId: '100000' }),
  device(
    'Battery system',
    1,
    ['BSA000040', 'WFBSA0040'],
    { batterySystem: 'master' },
    { category: 3, siteId: '100000' },
  ),
]

export const passwordOf = ({ dongle, wsn }: Device) => dongle.password ?? wsn

export const deviceOf = (serial: string | null | undefined) =>
  devices.find(({ sn, wsn }) => sn === serial || wsn === serial)
