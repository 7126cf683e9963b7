import type { Paged } from '../../../components/paging.ts'
import { post } from '../../shell/calls.ts'

type Values = Record<string, unknown>

export interface SceneDevice {
  devName: string
  deviceSn: string
  /** 2 an inverter, 3 an EV charger. */
  category: number | string
  categoryName?: string
  deviceType?: number | string
  typeCharger?: number | string
  /** 0: an inverter without a battery. */
  storageFlag?: number | string
  /** Chargers of the first generation do less. */
  pileGen?: number | string
  chargerScene?: number | string
  /** 0: not for scenes. */
  support?: number | string
  /** 2: follows another one. */
  parallelStatus?: number | string
  picUrl?: string
  /** 1: no longer at the site. */
  unbindFlag?: number
}

/** What a scene waits for. */
export interface SceneTrigger {
  triggerType: string
  subcategory?: number
  condition?: Values
  /** Minutes from the event that the warning is about: 0 or less. */
  planTime?: number | ''
  sceneCode?: string
  deviceList?: SceneDevice[]
}

/** What a scene does, and in stage 2 what it does in the end. */
export interface SceneAction {
  actionType: 'DEVICE'
  actionCode?: string
  actionParam?: Values
  stage: number
  deviceList: SceneDevice[]
}

export interface Scene {
  id?: number
  name: string
  triggerList: SceneTrigger[]
  actionList: SceneAction[]
  /** 0 any condition, 1 all of them. */
  relation: number
  /** Seven bits, Sunday first. */
  weekRepeat: number
}

/** A recommended set may hold two scenes and has a code; the others hold one. */
export interface SceneSet {
  id?: number
  name: string
  sceneList: Scene[]
  sceneCode?: string
  /** Whether a recommended set is in use. */
  applied?: boolean
}

/** What was done at some time, and what came of it: 2 done, 3 failed, 4 overridden, 5 without an answer. */
export interface SceneRun {
  sceneName?: string | null
  status: number | string
  /** Milliseconds since 1970, or a date and time. */
  executeTime: number | string
  reasonList?: { name: string; cmdStatus: string; reasonCode?: string }[] | null
}

interface Period {
  startTime: string
  endTime: string
}

/** The hours that recommended scenes choose. */
export interface PriceBlock {
  pickList?: (Period & { value: number })[] | null
  currency?: string
  eleSource?: string
}

interface OutageDay {
  planDate: string
  planStageList?: { timePeriod?: Period[] | null }[] | null
}

const site = { page: ['siteId'] }

export const intelligentSceneApi = {
  /** Without an id the cloud makes a new set. */
  saveSceneSet: post<unknown, { siteId: string; id?: string; name: string; sceneList: Scene[] }>(
    '/helvan/v1/scene/buildScene',
  ),
  getSceneSet: post<SceneSet, { sceneSetId: string }>('/helvan/v1/scene/getSceneSet', site),
  deleteScene: post<unknown, { sceneSetId: string }>('/helvan/v1/scene/deleteScene', {
    ...site,
    needs: ['sceneSetId'],
  }),
  getSiteInfo: post<{ address?: string }>('/helvan/v1/scene/getSceneSiteInfo', site),
  getDeviceList: post<SceneDevice[] | null>('/helvan/v1/devAccess/getSceneDeviceList', site),
  getTriggerTypes: post<string[]>('/helvan/v1/sceneTip/triggerTypes', site),
  checkIf: post<boolean, { typeKey: string }>('/helvan/v1/sceneTip/checkCondition', site),
  useRecScene: post<unknown, { siteId: string; id?: number; enable: 1; recommendId?: number }>(
    '/helvan/v1/scene/enableSwitch',
  ),
  /** What a kWh costs, and what it brings. */
  getRecElecPriceLise: post<{ blockList?: PriceBlock[] }, { recommendId: number }>(
    '/helvan/v1/elecPrice/recommendPriceList',
    site,
  ),
  getExecutionLogList: post<Paged<SceneRun>, { pageNo: number; pageSize: number }>('/helvan/v1/event/eventPage', site),
  /** All of them, of the whole site. */
  deleteExcutionLog: post<unknown, { siteId: string }>('/helvan/v1/event/deleteLogs', { needs: ['siteId'] }),
  getPowerPlan: post<OutageDay[], { areaId: string }>('/helvan/v1/powerPlan/getPowerPlan', site),
  getPowerPlanArea: post<{ areaId: string; name: string }[]>('/helvan/v1/powerPlan/getPowerPlanArea', site),
}
