import { toast } from '../../base/toast.ts'
import { poll } from '../../base/poll.ts'
import { Told } from '../../base/told.ts'
import { t } from '../../base/words.ts'
import { API } from '../shell/api.ts'

// A rapid-shutdown unit needs some time for a command, so the cloud is asked again and again for the result.

interface Command extends Record<string, unknown> {
  wifiSn: string
  method: string
}

/** Whether the unit has done it. Rejects when the cloud refuses the command, and when the page is left. */
export async function rsdSettingCommand(command: Command, signal: AbortSignal): Promise<boolean> {
  const { success, result, message } = await API.rsdSetting(command, { signal })
  if (!success || !result) throw told(message, signal)
  const { wifiSn, method } = command
  const isDone = await pollRsdAck({ wifiSn, method, taskId: result.taskId }, signal)
  if (isDone) toast(t('OperateSucceeded'), 'success')
  return isDone
}

export async function pollRsdAck(asked: { wifiSn: string; method: string; taskId: string }, signal: AbortSignal) {
  async function ask() {
    try {
      return await API.getUpdateRsdAck(asked, { signal, quiet: true })
    } catch (error) {
      if (!(error instanceof Told)) throw error
      if (!signal.aborted) toast(t('Server.exception'), 'error')
      return { success: true, result: false }
    }
  }
  const isOver = ({ success, result }: Awaited<ReturnType<typeof ask>>) => !success || Boolean(result)
  const answer = await poll({ ask, done: isOver, tries: Infinity, signal })
  if (answer?.success) return true
  told(answer?.message, signal)
  return false
}

function told(message: string | undefined, { aborted }: AbortSignal) {
  const text = message || t('OperateFailed')
  if (!aborted) toast(text, 'error')
  return new Told(text)
}
