/*
 * Declares the requests that read a device's firmware versions, start upgrades and follow them.
 * Most name the device by `About`; those for the history and the details of versions use
 * `inverterSn` and `wifiSn` instead, and those for a single upgrade use a `historyId`.
 */
import type { Values } from '../../../components/displayTable.ts'
import type { Paged } from '../../../components/paging.ts'
import { get, post } from '../../shell/calls.ts'

/** Names the device in requests. */
export interface About {
  deviceSn: string
  wifiSn: string
  /**
   * A text, also where it looks like a number: `versionsOf` compares it with '3' strictly.
   */
  moduleType: string
}

/** One firmware of a device, with the state of its upgrade where there is one. */
export interface Part {
  type: number
  version?: string
  newVersion?: string
  status?: number
  progress?: number
}

export interface Task {
  id: string
  sn: string
  wsn: string
  taskName?: string
  createTime?: string
  successTime?: string
  errorCode?: string
  /**
   * 1, 2 and 3 count as running, see `isRunning`.
   */
  upgradeStatus: number
}

/**
 * Some answers can be null instead of an empty list, so callers must allow for both.
 * `upgradeBatchInfo` takes a list of `wifiSn` values, but only one `historyId`.
 */
export const firmwareUpgradeApi = {
  getUpgradeableComponent: get<{ type: number; name: string }[] | null, About>(
    '/installerApp/v1/update/upgradeableComponent',
  ),
  getCurrentVersion: get<Values, About>('/installerApp/v1/update/currentVersion'),
  upgradeVersion: post<unknown, About & { firmwareType: number; version: string }>(
    '/installerApp/v1/update/upgradeVersion',
  ),
  getUpdateVersion: post<{ version: string; releaseNote?: string }[] | null, About & { firmwareType: number }>(
    '/installerApp/v1/update/getUpdateVersion',
  ),
  getUpgradeHistoryList: post<Paged<Task>, { inverterSn: string; wifiSn: string; pageNo: number; pageSize: number }>(
    '/helvan/v1/upgrade/inverter/historyList',
  ),
  oneClickUpdate: post<unknown, About>('/helvan/v1/upgrade/inverter/oneClickUpdate'),
  getUpgradeBatchInfo: post<
    { upgradeStatus: number; upgradeInfos?: Part[] },
    { wifiSnSet: string[]; historyId: string }
  >('/helvan/v1/upgrade/inverter/upgradeBatchInfo'),
  getOneVersionDetail: post<Part[] | null, { inverterSn: string; wifiSn: string }>(
    '/helvan/v1/upgrade/inverter/oneVersionDetail',
  ),
  resetBySn: post<unknown, { wifiSn: string; historyId: string }>('/installerApp/v1/update/resetBySn'),
}
