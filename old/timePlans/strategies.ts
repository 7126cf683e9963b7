import { useRouter } from 'vue-router'
import { usePage } from '../../base/page.ts'
import { keep } from '../../base/storage.ts'
import { getStrategies, isSending, type SentStrategy, sendStrategy, siteInStorage } from './requests.ts'

/** The plans of a site. They are loaded again and again while one is being sent. */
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
  /** Opens a page about this site, and stores it again: a second web view may have stored another one meanwhile. */
  function open(path: string, left: Record<string, unknown> = {}) {
    keep(localStorage, { siteDetailData: JSON.stringify(site) })
    keep(sessionStorage, left)
    return router.push(path)
  }
  return { site, plans, again, open }
}
