import { t } from '../../../base/words.ts'
import type { SceneRun } from './requests.ts'

/** Some clouds say when in milliseconds, some in words. */
export const momentOf = ({ executeTime }: SceneRun) =>
  new Date(Number.isNaN(Number(executeTime)) ? String(executeTime).replace(' ', 'T') : Number(executeTime))

const results: Record<string, string> = {
  2: 'intelligent.executionSuccess',
  3: 'intelligent.executionFail',
  4: 'intelligent.executionOverride',
  5: 'intelligent.executionTimeOut',
}
/** What can override a scene. */
const sources: Record<string, () => string> = {
  SMART_SCENE: () => t('intelligent.smartScene'),
  VPP: () => 'VPP',
  POWER_CTRL: () => t('intelligent.externalPowerControl'),
}

/** What came of each command of a run. The time stands before the first one, and before all that went well. */
export function linesOf(run: SceneRun) {
  const at = momentOf(run)
  const time = `${at.getHours()}:${String(at.getMinutes()).padStart(2, '0')} `
  const commands = run.reasonList?.length ? run.reasonList : [{ cmdStatus: run.status, reasonCode: '' }]
  return commands.flatMap(({ cmdStatus, reasonCode = '' }, index) => {
    const code = String(cmdStatus)
    if (!results[code]) return []
    const source = code === '4' ? `(${sources[reasonCode]?.() ?? ''})` : ''
    return { text: `${index && code !== '2' ? '' : time}${t(results[code])}${source}`, failed: code === '3' }
  })
}

export function shortName({ sceneName }: SceneRun) {
  const letters = [...(sceneName ?? '')]
  return `${letters.slice(0, 10).join('')}${letters.length > 10 ? '...' : ''}`
}
