import type { LocationQueryRaw } from 'vue-router'
import { usePage } from '../../../base/page.ts'
import { askPage } from '../../shell/handover.ts'
import { router } from '../../shell/router.ts'

/** The hub that a page is about. Some pages know it as `wifiSn`, others as `sn`: pages are opened with both. */
export function useHub(known: 'wifiSn' | 'sn' = 'wifiSn') {
  const page = usePage()
  const wifiSn = page.param(known)
  const about = { wifiSn, sn: wifiSn }
  const open = (name: string, query: LocationQueryRaw = {}) =>
    router.push({ name, query: { ...about, ...query, from: 1 } })
  /** Opens the search for further devices, whose last page leads back to this one. */
  const search = () => askPage('AddDevice', undefined, () => {}, about)
  return { page, wifiSn, about, open, search }
}
