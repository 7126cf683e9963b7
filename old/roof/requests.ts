import type { How } from '../../base/page.ts'
import { readJson } from '../../base/storage.ts'
import { API } from '../shell/api.ts'
import { opened } from '../shell/opened.ts'
import { cloud } from '../shell/requests.ts'
import { type Input, planOf } from './plan.ts'

/** The site that was opened in the app. */
export const chosenSite = () => String((readJson(opened('siteData')) as { ids?: unknown } | null)?.ids ?? '')

/** The roof as it was last saved; without an id nothing was. */
export async function readRoof(siteId: string, how: How) {
  const kept = await API.layoutspace_layoutList({ siteId }, how)
  const { id, code, ruleName, azimuth, isRow } = kept ?? {}
  return {
    id: code === 1 ? '' : String(id ?? ''),
    ruleId: '',
    ruleName: ruleName ?? '',
    azimuth: Number(azimuth) || 0,
    isRow: Boolean(isRow),
    ...planOf(kept, kept?.siteLayoutList),
  }
}
export type Roof = Awaited<ReturnType<typeof readRoof>>

/** The inputs of each device that has any. */
export async function readInputs(siteId: string, how: How) {
  const devices = (await API.layoutspace_deviceList({ siteId }, how)) ?? []
  return devices.flatMap(({ layoutDeviceVOS: inputs }) => (inputs?.length ? [inputs] : []))
}

/** The power of each panel in W, at each of the times (HH:MM) of a day. */
export interface RoofDay {
  times: string[]
  panels: (Input & { power: (number | null)[] })[]
}
/** The output of a panel in W, A and V. */
export type PanelMoment = { time: string } & Partial<Record<'powerdc' | 'idc' | 'vdc', number | null>>

interface OfDay {
  siteId: string
  /** YYYY-MM-DD */
  queryTime: string
}
const dayPower = cloud<Partial<RoofDay> | null, OfDay>('/layoutspace/dayPower')
export async function getRoofDay(about: OfDay, how: How): Promise<RoofDay> {
  const { times, panels } = (await dayPower(about, how)) ?? {}
  return { times: times ?? [], panels: panels ?? [] }
}
export const getPanelDay = cloud<PanelMoment[], OfDay & Input>('/layoutspace/panelCurve')
