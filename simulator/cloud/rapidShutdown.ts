/*
 * Answers calls about a rapid shutdown device: its details, its unlinking, its settings and its
 * history. A setting takes two calls: `setting` returns a task id, and `getUpdateRsdAck` tells
 * with this id whether there is an answer. Unlinked serial numbers are kept in the world, and
 * `getInfo` refuses them.
 */
import { refuse } from '../answer.ts'
import { findDevice } from '../devices/find.ts'
import { reported } from '../devices/reported.ts'
import { answerTo, later } from '../home/acks.ts'
import { dayOf, hourOf, readDay, timeText } from '../home/days.ts'
import { sunlight } from '../home/weather.ts'
import type { Answers, Call } from '../types.ts'

const deviceOf = (sn: string) => findDevice(sn) ?? refuse('This device is not known.')
const unlinked = ({ world }: Call) => world.keep('unlinked units', () => new Set<string>())

/** The values of the day until now, every ten minutes. */
function history({ world, body }: Call) {
  const now = world.now()
  const keys: string[] = String(body.selectDatas).split(',')
  // The last day is capped at today, so a later end adds nothing. An end before the beginning
  // would give a negative length, which becomes 0 and so an empty history.
  const [first, last] = [readDay(body.begin), Math.min(readDay(body.end), dayOf(now))]
  const dates = Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index)
  return dates.flatMap((day) => {
    const sun = sunlight(String(body.deviceSn).length, day)
    // Hours are fractions here: 144 steps of a sixth run from 0:00 to 23:50, and step 75 is 12.5,
    // half past twelve.
    const hours = Array.from({ length: 144 }, (_, step) => step / 6)
    // Earlier days keep all their values, today only those up to the present: at 6.5 hours, steps
    // 0 to 39 remain.
    return hours
      .filter((hour) => day < dayOf(now) || hour <= hourOf(now))
      .map((hour) => ({
        timeStringVal: timeText(day, hour),
        ...Object.fromEntries(keys.map((key) => [key, reported(key, sun(hour))])),
      }))
  })
}

export default {
  'POST /app_api/rsd/getInfo'(call) {
    const { sn, wsn, name, type, category } = deviceOf(call.body.sn)
    if (unlinked(call).has(sn)) refuse('This device is linked to no site.')
    return {
      sn,
      wifiSn: wsn,
      category,
      deviceType: type,
      onlineStatus: call.world.switches.deviceOffline ? 0 : 1,
      accessTime: '2026-03-14 10:42:08',
      typeName: name.split(',')[0],
      ratings: type === 1 ? '2 × 20 A, 80 V' : '20 A, 80 V',
      pvCount: type === 1 ? 2 : 1,
    }
  },
  'POST /app_api/rsd/unbind': (call) => void unlinked(call).add(deviceOf(call.body.sn).sn),
  'POST /app_api/rsd/setting': ({ world }) => {
    if (world.switches.deviceOffline) refuse('The device is offline.')
    return { taskId: later(world, true).taskId }
  },
  'POST /app_api/rsd/getUpdateRsdAck': ({ world, body }) => Boolean(answerTo(world, body.taskId)),
  'POST /app_api/inverter/getInverterHistoryData': history,
} satisfies Answers
