import { pause, poll } from '../../base/poll.ts'
import type { Cloud } from '../../device/channels.ts'

interface Reply {
  success?: boolean
  result?: { topic?: string; ackCode?: number; tspModels?: { val: number | null }[] } | null
}

const functions = { read: 1, write: 2 }

/**
 * Whether a charger's dongle shows the name of its Wi-Fi: asks the dongle, or tells it. The cloud hands such commands on,
 * and has the answer some seconds later. Undefined when none came.
 */
export async function networkName(
  { device, ask }: Cloud,
  what: keyof typeof functions,
  isShown: boolean,
): Promise<boolean | 'refused' | undefined> {
  const { sn: wifiSn, inverterSn: deviceSn } = device
  const tspModels = [{ reg: 4, val: Number(isShown), strLen: 1 }]
  const command = { deviceSn, wifiSn, dataDomainType: 4, functionCode: functions[what], tspModels }
  const sent = (await ask!('/helvan/v1/moduleReg/commandByType', command)) as Reply
  if (!sent.success) return 'refused'
  await pause(1000)
  const reply = await poll({
    ask: () => ask!('/helvan/v1/ack/queryContent', { topic: sent.result?.topic, type: 1 }) as Promise<Reply>,
    done: ({ success, result }) => !success || result?.ackCode === 0,
    tries: 5,
  })
  if (!reply?.success) return reply && 'refused'
  if (what === 'write') return isShown
  const told = reply.result?.tspModels?.[0]?.val
  return told == null ? undefined : !!told
}
