import type { Ahead } from '../../shell/questions.ts'
import { getAlarmData } from './requests.ts'

export default {
  '/alarm/list': (param) => {
    const siteId = param('stationId')
    const all = { startTime: '', endTime: '', errorLevel: '', keyword: '' } as const
    return getAlarmData({ ...all, ...(siteId && { siteId }), alarmStatus: 1, pageNo: 1, pageSize: 20 })
  },
} satisfies Ahead
