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

/** The battery sends each field as `{ value }`. */
async function read(optType: string, about: object): Promise<Values> {
  const reply = await askDevice(optType, about).catch(() => undefined)
  if (!reply || typeof reply !== 'object') throw new Told('No answer')
  return Object.fromEntries(Object.entries(reply).map(([name, field]) => [name, field?.value]))
}

/** The serial numbers of the clusters that have answered, by their number. */
const met = new Map<number, string>()
let lastRead = 1

/** Rejects when a neighbour answers: all batteries have the same address, and phones change their Wi-Fi by themselves. */
export async function readCluster(clusterIndex: number): Promise<Cluster> {
  const cluster: Cluster = await read('getBatteryClusterInfo', { clusterIndex })
  if (!cluster.sn) return cluster
  if ((met.get(clusterIndex) ?? cluster.sn) !== cluster.sn) throw new Told('Another battery')
  met.set(clusterIndex, cluster.sn)
  lastRead = clusterIndex
  return cluster
}
export const readPack = (clusterIndex: number) => read('getBatteryPackInfo', { clusterIndex, packIndex: 1 })

/** Reads one cluster after the other, until one has no serial number or that of an earlier one: there is no count. */
export async function readClusters(least = 1): Promise<Cluster[]> {
  const found: Cluster[] = []
  for (;;) {
    const next = await readCluster(found.length + 1).catch(() => undefined)
    if (!next?.sn || found.some(({ sn }) => sn === next.sn)) break
    found.push(next)
  }
  // Fewer than before: a cluster is silent, and not gone.
  if (found.length < least) throw new Told('No answer')
  return found
}

export const sendFirmware = (file: File) => sendFile('updateFirmware', file, () => readCluster(lastRead))
