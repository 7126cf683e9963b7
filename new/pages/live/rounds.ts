import { computed, ref } from 'vue'
import { usePage } from '../../../base/page.ts'
import { liveDataBusinessApi } from './business.ts'
import type { Result } from './socket.ts'
import type { LiveSource } from './stream.ts'

/** Commercial systems have no stream: their cloud is asked every ten seconds while the page is in front. */
export const useRounds: LiveSource = (wish, take) => {
  /** Asks for the whole last hour of a curve: at first, and after rounds were missed. */
  let whole = true
  const anew = () => void (whole = true)
  const page = usePage({ enter: anew, wake: anew })
  let open = page.param('liveSwitchStatus') === '3'
  const pushes = ref(0)

  const round = page.load(
    async (how): Promise<Result | null> => {
      const { command, inverterSn: sn, wifiSn: registerNo, codes } = wish()
      if (!open) {
        await liveDataBusinessApi.getIsSupport({ stationId: page.param('siteId') }, how)
        await liveDataBusinessApi.openLiveData({ sn, registerNo }, how)
        open = !how.signal?.aborted
      }
      whole ||= round.failed
      if (command === 'LIST') return liveDataBusinessApi.getDataPoint({ sn, registerNo }, how)
      const curve = whole ? liveDataBusinessApi.getHistoricalCurve : liveDataBusinessApi.getNewCurve
      return curve({ sn, registerNo, codes }, how)
    },
    {
      every: 10_000,
      got(result) {
        pushes.value++
        if (!result) return anew() // the device is silent
        take(result, whole)
        whole = false
      },
    },
  )

  function restart() {
    anew()
    void round.reload()
  }
  const online = computed(() => Boolean(round.value) && !round.failed)
  return { online, lost: computed(() => round.failed), pushes, restart }
}
