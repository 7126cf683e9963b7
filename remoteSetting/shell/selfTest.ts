import { staying } from '../../base/stay.ts'
import { busy, toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
import { inHand } from '../../device/inHand.ts'
import { edition } from './editions.ts'
import { safetyRules, selfTestCloud, selfTestState } from './requests.ts'

export const phases = ['R', 'S', 'T'] as const
export type Phase = (typeof phases)[number]

/** Where the device's answer holds the two blocks of each test. */
const tests = { a: [80, 36], b: [3, 47], c: [14, 58], d: [25, 69] }

/** Message keys of what a line shows. */
export const columns = ['', 'Threshold', 'Reading1', 'Reading2', 'TimeThreshold', 'Reading3', 'Result']

/**
 * A block is a threshold, its time, and three words for each phase. Only measured words tell that a test passed: one
 * that never ran leaves zeros beside its threshold.
 */
export const resultsOf = (words: number[], phase: number) =>
  Object.entries(tests).flatMap(([name, blocks]) =>
    blocks.map((at, index) => {
      const own = at + 2 + 3 * phase
      const measured = words.slice(own, own + 3)
      return {
        name: `${name}${index + 1}`,
        cells: [words[at], measured[0], measured[1], words[at + 1], measured[2]],
        passed: measured.length === 3 && measured.some((word) => word !== 0),
      }
    }),
  )

/** The report of the last test, in a window of its own. */
export async function openReport(type: unknown, safety: unknown = inHand().safety) {
  const stay = staying()
  const code = (await busy(selfTestState().catch(() => undefined)))?.code
  const address = code === 0 && (await reportAddress(type, safety))
  if (stay.aborted) return
  if (address) window.open(address, '_blank', 'noopener')
  else toast(code === 1 || code === 2 ? 'Not detected or expired' : t('SystemException'), 'error')
}

/** Where the report lies as a document. Its kind follows from the grid standard. */
async function reportAddress(type: unknown, safety: unknown) {
  const reply = await safetyRules(type).catch(() => undefined)
  const kind = reply?.result?.find(({ value }) => String(value) === String(safety))?.remark || 0
  const query = `inverterSn=${encodeURIComponent(inHand().sn)}&type=${kind}`
  return `${selfTestCloud()}/italyTest/getPdf?${query}${edition() === 'PLUMVETT' ? '&websiteType=16' : ''}`
}
