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

type Rest = Partial<Pick<Device, 'category' | 'siteId' | 'firmware' | 'faults'>>

export const device = (name: string, type: number, serials: string, dongle: Dongle = {}, rest: Rest = {}): Device => {
  const [sn, wsn] = serials.split(' ') as [string, string]
  return { name, type, sn, wsn, dongle, category: 1, siteId: '100003', firmware: '1.05', faults: '', ...rest }
}

/** What an installer finds in the cellars of a month: each way to speak with a device is among them. */
export const devices: Device[] = [
  device('Wendra LV 10, at home', 33, 'HB0000011 WF0000011', { secure: true }, { siteId: '100001' }),
  device('Sapol LV 5', 46, 'HB0000031 WF0000031', { secure: true, enciphered: true }),
  device('Hybrid LV 6, with faults', 102, 'HL60A2107 WFHL62107', { password: '246810' }, { faults: '3,18' }),
  device('Boost Air Mini 3, old dongle', 4, 'HB0000021 WF0000021', { mute: true }, { siteId: '100002' }),
  device('Boost Air Mini 2, oldest dongle', 4, 'HB0000022 WF0000022', { mute: true, direct: true }),
  device('Pelmo Hybrid, split phase', 11, 'HP11A0400 WFHP11040'),
  device('Hybrid G3 5, oldest dongle', 3, 'HG03A0101 WFHG03010', { mute: true, direct: true }),
  device('Pelmo Hybrid G2, 4G dongle', 20, 'HP20A0412 WFHP20041', { cellular: true }, { faults: '3,11' }),
  device('Pelmo Hybrid G3', 47, 'HP47A0093 WFHP47009'),
  device('Belko Hybrid 15 kW', 25, 'HK25A0177 WFHK25017', {}, { siteId: '100001' }),
  device('Belko Hybrid 50 kW', 31, 'HK31A0008 WFHK31000', {}, { siteId: '100001' }),
  device('Belko Hybrid G5', 24, 'HK24A0063 WFHK24006', { standards: true }, { siteId: '100001' }),
  device('Lunto GAVO', 36, 'HG36A0055 WFHG36005', {}, { siteId: '100001' }),
  device('Commercial inverter', 104, 'HC104A040 WFHC10440', {}, { siteId: '100000' }),
  device('Battery system', 1, 'BSA000040 WFBSA0040', { batterySystem: 'master' }, { category: 3, siteId: '100000' }),
  device('EV charger, second family', 2, 'XC0000041 WFXC00041', {}, { category: 4, siteId: '100001' }),
  device('Adapter box', 50, 'YD0000041 WFYD00041', {}, { category: 7, siteId: '100001' }),
  device('EV charger, home family', 1, 'YC0000041 WFYC00041', {}, { category: 4, siteId: '100001' }),
  device('Micro inverter, two panels', 28, 'MI28A2190 WFMI28219', { frames: true }, { category: 2 }),
  device('Micro inverter, four panels', 29, 'MI29A0031 WFMI29003', { frames: true }, { category: 2 }),
  device('Micro inverter, one panel', 27, 'MI27A0508 WFMI27050', { frames: true }, { category: 2 }),
  device('Rapid shutdown, one panel', 0, 'RS10A0112 WFRS10011', { frames: true }, { category: 6 }),
  device('Rapid shutdown, two panels', 1, 'RS20A0113 WFRS20011', { frames: true }, { category: 6 }),
  device('Rapid-shutdown kit', 16, 'RSKFA0114 WFRSKF011', { frames: true }, { category: 6 }),
]

export const passwordOf = ({ dongle, wsn }: Device) => dongle.password ?? wsn

/** The cloud tells it to whoever has forgotten the other. */
export const backupPasswordOf = (wsn: string) => String(100_000 + ((Number(wsn.replace(/\D/g, '')) * 7919) % 900_000))

export const takes = (device: Device, password?: string) =>
  password === passwordOf(device) || password === backupPasswordOf(device.wsn)
