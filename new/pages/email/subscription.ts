import type { OptionItem } from '../../../components/names.ts'
import type {
  CommercialSubscription,
  DurationRow,
  EmailSubscription,
  LowBatteryAlert,
  WindowAlert,
} from './requests.ts'

/** What stands above the page: tabs that go elsewhere through `leave`, which asks whether to save changes. */
export interface Above {
  head?(given: { leave: (go: () => unknown) => unknown }): unknown
}

const wholeDay = (): WindowAlert => ({ switchFlag: false, startTime: '00:00', endTime: '24:00', hour: '' })

const given = (stored: object) => Object.fromEntries(Object.entries(stored).filter(([, value]) => value !== null))

/** What the page edits: the stored record, with defaults for what it lacks. Its other fields are sent back unchanged. */
export const subscriptionOf = (stored?: Partial<EmailSubscription> | null): EmailSubscription => ({
  emailList: [],
  siteIdList: [],
  offlineAlert: { switchFlag: false, type: 0 },
  moduleOfflineAlert: wholeDay(),
  generateElectricityErrorAlert: wholeDay(),
  lowBatteryAlert: { switchFlag: false, day: 0, batterySocVersionSign: 0 },
  ...given(stored ?? {}),
})

export const commercialOf = (stored?: Partial<CommercialSubscription> | null): CommercialSubscription => ({
  emailList: [],
  siteIdList: [],
  offlineAlert: { switchFlag: false, type: 1 },
  alarmAlert: { switchFlag: false, emergencyAlarmDailyLimit: '', emergencyAlarmDailyFrequency: '' },
  ...given(stored ?? {}),
})

export const windows = [
  { key: 'moduleOfflineAlert', name: 'emailSubscription.offLineSendTip', lasting: 'emailSubscription.offLineTime' },
  {
    key: 'generateElectricityErrorAlert',
    name: 'emailSubscription.abnormalPowerReminder',
    lasting: 'emailSubscription.zeroPowerTime',
    hint: 'emailSubscription.hourLengthHint',
  },
] as const

export const offlineKinds = [
  { value: 1, name: 'emailSubscription.offGrid' },
  { value: 2, name: 'emailSubscription.restoreToOnGrid' },
] as const

export interface Duration extends OptionItem {
  value: number
  sign: 0 | 1
}

const signOf = (value: unknown): 0 | 1 => (Number(value) === 1 ? 1 : 0)

/**
 * The page shows the duration in hours, the cloud stores some in days (sign 0). A stored duration that isn't among the
 * options is added to them.
 */
export function inHours(stored: LowBatteryAlert, rows: DurationRow[]) {
  // Some records hold the sign as a text, as the options do.
  const alert = { ...stored, batterySocVersionSign: signOf(stored.batterySocVersionSign) }
  const options = rows.map(({ code, label, value, remark }): Duration => {
    return { label: label ?? code, value: Number(value), sign: signOf(remark) }
  })
  if (alert.batterySocVersionSign === 1 || !alert.day) return { alert, options }
  const day = alert.day * 24
  if (options.some(({ value }) => value === day))
    return { alert: { ...alert, day, batterySocVersionSign: 1 as const }, options }
  return { alert: { ...alert, day }, options: [...options, { label: `${alert.day}d`, value: day, sign: 0 as const }] }
}

export const asStored = (alert: LowBatteryAlert): LowBatteryAlert =>
  alert.batterySocVersionSign === 1 ? alert : { ...alert, day: alert.day / 24 }

/** Why it can't be saved: a message key. */
export function faultOf(subscription: EmailSubscription, isInstaller: boolean): string | undefined {
  const { siteIdList, offlineAlert, lowBatteryAlert } = subscription
  const used = windows.map(({ key }) => subscription[key]).filter(({ switchFlag }) => switchFlag)
  if (isInstaller && !siteIdList.length) return 'emailSubscription.selectStationHint'
  const unfinished =
    (offlineAlert.switchFlag && !offlineAlert.type) ||
    (lowBatteryAlert.switchFlag && !lowBatteryAlert.day) ||
    used.some(({ hour, startTime, endTime }) => !hour || !startTime !== !endTime)
  if (unfinished) return 'emailSubscription.subscriptionSubmissionError'
  if (used.some(({ startTime, endTime }) => startTime === endTime)) return 'daylightTime.timeError'
}

export function commercialFaultOf(subscription: CommercialSubscription, isInstaller: boolean): string | undefined {
  const { siteIdList, offlineAlert, alarmAlert } = subscription
  if (isInstaller && !siteIdList.length) return 'emailSubscription.selectStationHint'
  const { emergencyAlarmDailyLimit: limit, emergencyAlarmDailyFrequency: frequency } = alarmAlert
  // "No limit" is 0, which some clouds send as a number.
  const unfinished = [limit, frequency].some((chosen) => !`${chosen ?? ''}`)
  if ((offlineAlert.switchFlag && !offlineAlert.type) || (alarmAlert.switchFlag && unfinished))
    return 'emailSubscription.subscriptionSubmissionError'
}
