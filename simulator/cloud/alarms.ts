/*
 * Lists alarms, describes a single one and marks alarms as dealt with. The routes for one alarm
 * all go through the same lookup, which turns an id into its place, its record and the trouble
 * behind it. Dealing with an alarm notes the current time of the world under its id in the shared
 * changes, while the list filters, sorts and pages the records of the places in question.
 */
import { refuse } from '../answer.ts'
import { alarmsOf, categories } from '../home/alarms.ts'
import { pageOf } from '../home/pages.ts'
import { ownSites, placeOf, serial, siteId, works } from '../home/sites.ts'
import { alarmsAt, changes, sitesOf, askedAbout } from '../home/asked.ts'
import type { Answers, Call } from '../types.ts'

type Record_ = ReturnType<typeof alarmsAt>[number]

/** The alarm with this id or, without one, the oldest open alarm of the first home. */
function find({ world }: Call, named: unknown) {
  // Any falsy id, such as empty text, leads to the fallback.
  const id = named || alarmsOf(ownSites[0]!, world.now())[0]?.id
  // An id starts with the number of its place, so '12-3' is looked up at place 12.
  const place = placeOf(Number(String(id).split('-')[0]))
  const record = alarmsAt(world, place).find((alarm) => alarm.id === id)
  // The record holds what the pages show, the trouble holds device, cause and suggestion. Both
  // sources must know the id, or the request is refused.
  const trouble = alarmsOf(place, world.now()).find((alarm) => alarm.id === id)?.trouble
  if (!record || !trouble) return refuse('This alarm is no longer known.')
  return { place, record, trouble }
}

/** Takes one alarm, a list of them, or their ids. */
function eliminate(call: Call) {
  // An array is taken as it is, then a field ids is tried, and otherwise the body itself counts as
  // the one alarm.
  const given = Array.isArray(call.body) ? call.body : (call.body.ids ?? [call.body])
  // An entry may be an object with an id or the bare id, which has no id field and so stands for
  // itself.
  for (const alarm of given)
    changes(call.world).eliminated.set(find(call, alarm.id ?? alarm).record.id, call.world.now())
  return true
}

/**
 * Prepares the filter once and returns the test for each alarm. Only the day of reportTime, its
 * first ten characters, is compared, so alarms late on the end day still match.
 */
const matches = ({ alarmStatus, errorLevel, startTime, endTime, keyword }: Record<string, unknown>) => {
  const word = String(keyword ?? '').toLowerCase()
  // Zero counts as given. A plain truth test would ignore a filter for level or status 0.
  const given = (value: unknown) => value !== undefined && value !== null && value !== ''
  return (alarm: Record_) =>
    (!given(alarmStatus) || alarm.alarmStatus === Number(alarmStatus)) &&
    (!given(errorLevel) || alarm.errorLevel === Number(errorLevel)) &&
    (!given(startTime) || alarm.reportTime.slice(0, 10) >= String(startTime)) &&
    (!given(endTime) || alarm.reportTime.slice(0, 10) <= String(endTime)) &&
    [alarm.errorMessage, alarm.siteName, alarm.deviceSn || alarm.wsn].some((text) => text.toLowerCase().includes(word))
}

export default {
  /** Sends `siteId` (all sites without it), `alarmStatus`, `errorLevel`, `startTime`, `endTime`, `keyword`, `pageNo`, `pageSize`. */
  'POST /helvan/v1/alarmRecord/page': (call) => {
    const { world, user, body } = call
    // The commercial site is added separately to the user's sites, except for users of type 5.
    const places =
      body.siteId || body.stationId
        ? [askedAbout(call).place]
        : [...sitesOf(user), ...(user.userType === 5 ? [] : [works])]
    const found = places.flatMap((place) => alarmsAt(world, place)).filter(matches(body))
    // Newest first, by comparing the times as text. The filter made a new array, so sorting in
    // place changes no shared list.
    return pageOf(
      found.sort((a, b) => (a.reportTime < b.reportTime ? 1 : -1)),
      body,
    )
  },

  'POST /helvan/v1/alarmRecord/dealAlarmToHistory': eliminate,
  'POST /ess/app/v1/alarmCenter/alarm/removeAlarm': eliminate,

  'POST /mesh/app/v1/alarm/getAlarmDetails': (call) => {
    const { place, record, trouble } = find(call, call.body.id)
    const commercial = place === works
    return {
      ...record,
      categoryName: categories[trouble.device]![1],
      cause: trouble.cause,
      suggestion: trouble.suggestion,
      // Only commercial systems have a device tree, which needs these fields.
      ...(commercial && { registerNo: record.wsn, deviceModel: '1', stationId: siteId(place) }),
    }
  },

  'GET /helvan/v1/alarmRecord/getAlarmStatus': (call) => find(call, call.query.id).record.alarmStatus,

  /** Which page of the app shows the device of an alarm. */
  'POST /mesh/app/v1/alarm/checkAlarmDetailRedirect': (call) => {
    // Only a dongle, or an inverter outside the commercial site, has a page to go to. Any other
    // alarm gets an empty object without a path.
    const { place, trouble } = find(call, call.body.id)
    const wifiSn = serial('dongle', place)
    const about = { siteId: siteId(place), wifiSn }
    if (trouble.device === 'dongle') return { path: '/dongle/detail', query: { ...about, sn: wifiSn } }
    if (trouble.device === 'inverter' && place !== works)
      return { path: '/inverter/detail', query: { ...about, sn: serial('inverter', place) } }
    return {}
  },
} satisfies Answers
