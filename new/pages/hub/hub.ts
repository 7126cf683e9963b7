import type { LocationQueryRaw } from 'vue-router'
import { usePage } from '../../../base/page.ts'
import { askPage } from '../../shell/handover.ts'
import { router } from '../../shell/router.ts'

/** The hub that a page is about. Some pages know it as `wifiSn`, others as `sn`: whoever opens one of them says both. */
export function useHub(known: 'wifiSn' | 'sn' = 'wifiSn') {
  const page = usePage()
  const wifiSn = page.param(known)
  const about = { wifiSn, sn: wifiSn }
  const open = (name: string, query: LocationQueryRaw = {}) =>
    router.push({ name, query: { ...about, ...query, from: 1 } })
  /** Looks for further devices, and gets back to here however many pages that takes. */
  const search = () => askPage('AddDevice', undefined, () => {}, about)
  return { page, wifiSn, about, open, search }
}
