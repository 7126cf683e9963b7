import { usePage } from '../../base/page.ts'
import { getStrategies, isSending, type SentStrategy, sendStrategy, siteInStorage } from './requests.ts'

/** A site's plans, asked for anew while one is on its way to an inverter. */
export function useStrategies() {
  const { ids: siteId } = siteInStorage()
  const plans = usePage().load((how) => getStrategies({ siteId }, how), {
    every: ({ value }) => (value?.rows.some(isSending) ? 3000 : undefined),
  })
  async function again({ id }: SentStrategy) {
    await sendStrategy({ strategyId: id })
    await plans.reload()
  }
  return { plans, again }
}
