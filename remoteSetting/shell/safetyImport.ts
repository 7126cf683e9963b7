import { followImport, registersOf } from '../../device/standards.ts'
import { importState, sendStandard, standardValues } from './requests.ts'

/**
 * Lets the device take over all settings of a grid standard. Nothing where there are none. Who no longer is `waiting` for
 * its end doesn't stop it.
 */
export async function importStandard(
  code: number,
  page?: AbortSignal,
  waiting?: AbortSignal,
): Promise<'done' | 'failed' | undefined> {
  const registers = registersOf(await standardValues(code))
  // After the page was left, another device may be in hand.
  if (!registers.length || page?.aborted) return
  const taskId = `${Date.now()}${Math.random().toString(36).slice(2)}`
  if (!(await sendStandard(taskId, code, registers)).success) return 'failed'
  return followImport(() => importState(taskId), waiting)
}
