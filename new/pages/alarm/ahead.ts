/*
 * Builds the alarm list's first request from the address alone: pending alarms, first page of 20,
 * no filters.
 */
import type { Ahead } from '../../shell/questions.ts'
import { getAlarmData } from './requests.ts'

export default {
  '/alarm/list': (param) => {
    // An empty stationId is falsy, so the spread below adds no siteId and the query covers all
    // sites.
    const siteId = param('stationId')
    const all = { startTime: '', endTime: '', errorLevel: '' } as const
    return getAlarmData({ ...all, ...(siteId && { siteId }), keyword: '', alarmStatus: 1, pageNo: 1, pageSize: 20 })
  },
} satisfies Ahead
