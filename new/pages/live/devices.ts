import type { StationDevice } from './business.ts'
import type { LiveInverter } from './requests.ts'

/** What the list of a home's and of a company's devices shows. */
export interface LiveDevice {
  sn: string
  model?: string
  picture?: string
  online: boolean
  /** Whether live data are there, on their way, or off. */
  live?: 'on' | 'opening' | 'off'
  /** Why there can be no live data. Such a device can't be opened. */
  unable?: string
  /** What its own page is opened with. */
  query: Record<string, string | number>
}

const flags: Partial<Record<LiveInverter['liveDataFlag'], LiveDevice['live']>> = {
  LIVE_DATA_ENABLE: 'on',
  openFailed: 'off',
}

export function ofHome(inverter: LiveInverter): LiveDevice {
  const { inverterSn: sn, wifiSn, onLineStatus, inverterTypeCode, liveDataFlag } = inverter
  const online = Number(onLineStatus) !== 0
  return {
    sn,
    model: inverter.inverterType,
    picture: inverter.mainPicUrl,
    online,
    live: liveDataFlag === 'SUPPORTED' ? (online ? 'opening' : 'off') : flags[liveDataFlag],
    unable: liveDataFlag === 'NOT_SUPPORT' ? (inverter.moduleSupport ?? '') : undefined,
    query: { sn, wifiSn, onLineStatus, inverterTypeCode },
  }
}

export function ofStation(device: StationDevice): LiveDevice {
  const { sn, registerNo: wifiSn, status, stationId: siteId, liveSwitchStatus, deviceType } = device
  const online = Number(status) !== 0
  const unable = liveSwitchStatus < 0
  return {
    sn,
    online,
    live: unable ? undefined : liveSwitchStatus === 3 ? 'on' : liveSwitchStatus === 1 && online ? 'opening' : 'off',
    unable: unable ? (device.liveSwitchStatusName ?? '') : undefined,
    // These calls go through the proxy of the commercial cloud.
    query: { sn, wifiSn, onLineStatus: status, siteId, liveSwitchStatus, deviceType, anyProxy: 1 },
  }
}

/** The devices that are shown, with the states that a later reply has for them. */
export const inNewState = (shown: StationDevice[], news: StationDevice[]) =>
  shown.map((device) => {
    const now = news.find(({ sn, registerNo }) => sn === device.sn && registerNo === device.registerNo)
    return now ? { ...device, status: now.status, liveSwitchStatus: now.liveSwitchStatus } : device
  })
