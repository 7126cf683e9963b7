import { useRouter } from 'vue-router'
import { usePage } from '../../base/page.ts'
import { keep } from '../../base/storage.ts'
import { getStrategies, isSending, type SentStrategy, sendStrategy, openedSite } from './requests.ts'

/** The plans of a site. They are loaded again and again while one is being sent. */
export function useStrategies() {
  const site = openedSite()
  const plans = usePage().load((how) => getStrategies({ siteId: site.ids }, how), {
    every: ({ value }) => (value?.rows.some(isSending) ? 3000 : undefined),
  })
  const again = ({ id }: SentStrategy) => sendStrategy({ strategyId: id }).finally(plans.reload)

  const router = useRouter()
  /** Opens a page, and leaves in session storage what it is about. */
  function open(path: string, left: Record<string, unknown> = {}) {
    keep(sessionStorage, left)
    return router.push(path)
  }
  return { site, plans, again, open }
}
