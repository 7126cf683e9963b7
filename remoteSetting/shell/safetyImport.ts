import type { Cloud } from '../../device/channels.ts'
import { registersOf } from '../../device/standards.ts'
import type { Reply } from '../../device/services.ts'

/**
 * Sends an inverter all settings of a grid standard. Gives the question how far it is with them, or nothing where there
 * are none.
 */
export async function sendStandard({ post, device }: Cloud, inverterType: number, safetyCode: number) {
  const { tokenId, inverterSn } = device
  // This answer comes without the usual envelope.
  const values = await post('/devsettingimp/list', { tokenId, inverterType, safetyCode })
  const registers = Array.isArray(values) ? registersOf(values) : []
  if (!registers.length) return
  const taskId = `${Date.now()}${Math.random().toString(36).slice(2)}`
  const standard = { optType: 'setReg', num: 1, ...device, taskId, safetyCode, Data: JSON.stringify(registers) }
  const { success } = (await post('/settingnew/safeImp', standard)) as Reply
  if (!success) throw new Error('The grid standard was refused')
  return () => post('/settingnew/safeImpStatus', { inverterSn, tokenId, taskId }) as Promise<{ code?: number }>
}
