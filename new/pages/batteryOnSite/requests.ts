import { Told } from '../../../base/told.ts'
import type { Values } from '../../../components/displayTable.ts'
import { askDevice, sendFile } from '../../shell/onSite.ts'

export interface Cluster extends Values {
  sn?: string
  batType?: number
  runningStatus?: number | string
  faultCode?: number[]
  /** 0 is no alarm. */
  faultLevel?: number
  soc?: number
  remainPower?: number
}

/** Each field comes as a record that holds its value. */
async function read(optType: string, about: object): Promise<Values> {
  const reply = await askDevice(optType, about).catch(() => undefined)
  if (!reply || typeof reply !== 'object') throw new Told('No answer')
  return Object.fromEntries(Object.entries(reply).map(([name, field]) => [name, field?.value]))
}

export const readCluster = (clusterIndex: number): Promise<Cluster> => read('getBatteryClusterInfo', { clusterIndex })
export const readPack = (clusterIndex: number) => read('getBatteryPackInfo', { clusterIndex, packIndex: 1 })

/** The system doesn't say how many clusters it has: the first without a serial number of its own is none. */
export async function readClusters(least = 1): Promise<Cluster[]> {
  const found: Cluster[] = []
  for (;;) {
    const next = await readCluster(found.length + 1).catch(() => undefined)
    if (!next?.sn || found.some(({ sn }) => sn === next.sn)) break
    found.push(next)
  }
  // One that was there before and is silent now has not gone.
  if (found.length < least) throw new Told('No answer')
  return found
}

export const sendFirmware = (file: File) => sendFile('updateFirmware', file)
