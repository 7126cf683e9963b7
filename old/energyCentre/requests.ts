import type { How } from '../../base/page.ts'
import { session } from '../../base/storage.ts'
import { API } from '../shell/api.ts'
import { cloud, fail } from '../shell/requests.ts'
import { SETAPI } from '../shell/settingApi.ts'
import { summaryOf } from './topology.ts'
import { decoded } from './values.ts'

/** The gateway whose settings are open, as the page that leads to them has stored it. */
export const chosen = () => ({
  wsn: session('wsn'),
  sn: session('sn'),
  deviceType: session('deviceType'),
  category: session('category'),
})
export type Chosen = ReturnType<typeof chosen>

/** The values that are set, by their names, and what the cloud knows of each. */
export async function readSettings(about: Chosen, how?: How) {
  const { deviceType, category } = about
  const [map, words] = await Promise.all([
    SETAPI.getAnalModels({ deviceType, category }, how),
    SETAPI.settingInit(about, how),
  ])
  return words?.length ? { values: decoded(words, map), map } : fail('Device_response_failed', how)
}
export type Settings = Awaited<ReturnType<typeof readSettings>>

export const writeSettings = (about: Chosen, values: Record<string, number | string>) =>
  SETAPI.setting({
    ...about,
    optType: 'setReg',
    settingList: Object.entries(values).map(([field, value]) => ({ field, value })),
  })

/** What hangs on a gateway, and how much of it can be reached. */
export async function readTopology(wifiSn: string, how?: How) {
  const [chart, heard] = await Promise.all([
    API.getEccChart({ wifiSn }, how),
    SETAPI.getEccRedisInfo({ wifiSn }, { ...how, quiet: true }).catch(() => undefined),
  ])
  const nodes = chart?.data ?? []
  return { nodes, summary: { wifiSn, uploadTime: heard?.uploadTime, ...summaryOf(nodes) } }
}

/** A device that a gateway has found; those that it has already can't be chosen. */
export interface FoundDevice {
  sn: string
  deviceType: number
  isCheck: boolean
  isDisable: boolean
}

// Nobody gives these two by name: they go out where the settings know `eccSubDevices`.
const stored = ['tokenId']
export const findSubDevices = cloud<FoundDevice[] | null, { wifiSn: string }>('/eccModel/findSonDev', {
  stored,
  patience: 60_000,
})
/** `sns` are their serial numbers, joined by commas. */
export const addSubDevices = cloud<unknown, { wifiSn: string; sns: string }>('/eccModel/addSonDev', {
  stored,
  saves: 'subDevices',
  fails: { other: 'SetFaild' },
})
