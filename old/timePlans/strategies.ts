import { useRouter } from 'vue-router'
import { usePage } from '../../base/page.ts'
import { keep } from '../../base/storage.ts'
import { getStrategies, isSending, type SentStrategy, sendStrategy, siteInStorage } from './requests.ts'

/** A site's plans, asked for anew while one is on its way to an inverter. */
export function useStrategies() {
  const site = siteInStorage()
  const plans = usePage().load((how) => getStrategies({ siteId: site.ids }, how), {
    every: ({ value }) => (value?.rows.some(isSending) ? 3000 : undefined),
  })
  async function again({ id }: SentStrategy) {
    await sendStrategy({ strategyId: id })
    await plans.reload()
  }

  const router = useRouter()
  /** Another page about this site: a second web view may have left a site of its own meanwhile. */
  function open(path: string, left: Record<string, unknown> = {}) {
    keep(localStorage, { siteDetailData: JSON.stringify(site) })
    keep(sessionStorage, left)
    return router.push(path)
  }
  return { site, plans, again, open }
}
