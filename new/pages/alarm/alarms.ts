import { CircleAlert, Info, Lightbulb, SearchCheck, TriangleAlert } from '@lucide/vue'
import { trackSave } from '../../../base/saves.ts'
import { busy, toast } from '../../../base/toast.ts'
import { t } from '../../../base/words.ts'
import { confirmed } from '../../../components/dialogs.ts'
import { messageCenter } from '../../components/messages.ts'
import { type AlarmRecord, eliminate } from './requests.ts'

export const levels = [
  { value: 1, name: 'alarmsLevel.critical', type: 'danger', icon: TriangleAlert },
  { value: 2, name: 'alarmsLevel.warning', type: 'warning', icon: CircleAlert },
  { value: 3, name: 'alarmsLevel.notification', type: 'normal', icon: Info },
] as const
export const levelOf = ({ errorLevel }: Pick<AlarmRecord, 'errorLevel'>) =>
  levels.find(({ value }) => value === Number(errorLevel))

/** The tabs of the list: an alarm's `alarmStatus`, and what it is called there. */
export const states = [
  { value: 1, name: 'siteDetailAlarm.pending' },
  { value: 0, name: 'siteDetailAlarm.resolved' },
] as const

export const sections = [
  { key: 'cause', name: 'messageInformation.alarmCauses', icon: SearchCheck },
  { key: 'suggestion', name: 'messageInformation.suggestion', icon: Lightbulb },
] as const

/** The list of one site can't be searched by the site's name. */
export const searchHint = (siteId: string) =>
  t(siteId ? 'messageInformation.messageSearchPlaceholder' : 'messageInformation.searchTip1')

/** Commercial systems show a section even when it is empty. */
export const isBlankDetailValue = (appType: string, value: unknown) =>
  appType !== '4' && String(value ?? '').trim() === ''

export const deviceText = ({ category, deviceSn, wsn }: AlarmRecord) =>
  `${messageCenter.categoryDictionary[category] ?? ''} (${deviceSn || wsn || ''})`.trim()

export const timeText = ({ alarmStatus, reportTime, recoveryTime }: AlarmRecord) =>
  alarmStatus === 0 && recoveryTime ? `${reportTime} - ${recoveryTime}` : reportTime

/** Moves an alarm to the history, if the user confirms it. Tells whether that was done. */
export async function clearAlarm(alarm: AlarmRecord) {
  const title = t('siteDetailAlarm.eliminate')
  if (!(await confirmed(t('siteDetailAlarm.eliminateTip'), { title, confirmText: title }))) return false
  await busy(trackSave(eliminate(alarm)))
  toast(t('operateMessage.info5'), 'success')
  return true
}

/** Splits a text at the keyword. Every second piece is the keyword itself, as the text writes it. */
export const pieces = (text: string | null | undefined, keyword: string) =>
  keyword ? (text ?? '').split(new RegExp(`(${keyword.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')})`, 'i')) : [text ?? '']
