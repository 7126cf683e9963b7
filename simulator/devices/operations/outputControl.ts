/*
 * Simulates the output control of an inverter. Limits, time settings and test settings are parts
 * of one record for each device, which the set commands merge into. The plan itself isn't stored:
 * it is computed from the requested date, and the record only tells whether there is one.
 */
import { clockText } from '../../home/days.ts'
import type { World } from '../../types.ts'
import { type Command, good, type Operations, yes } from '../operation.ts'
import type { Device } from '../define.ts'

const state = (world: World, { sn }: Device) =>
  world.keep(`output control ${sn}`, () => ({
    limits: {
      enable: 1,
      planGetMode: 0,
      OPUpperLimit: 100,
      OPChangePeriod: 5,
      OPMode: 0,
      OPServer: 3,
      ID: '01234567890123456789012345',
      planGetTime: 24,
    },
    times: { mode: 1, by: 0, server: 'ntp.vexara.example', zone: 80 },
    test: { enable: 0 },
    hasPlan: true,
  }))

const sent = ({ fields }: Command) => JSON.parse(fields.data ?? '{}')
/**
 * Serves reading as well as writing: a request without data merges nothing and gets the part as it
 * is.
 */
const kept =
  (part: 'limits' | 'times' | 'test') =>
  (command: Command): unknown =>
    good(Object.assign(state(command.world, command.device)[part], sent(command)))

const text = (date: Date) => {
  // toISOString prints UTC, so the date is first moved by the offset. At an offset of -60, 12:00
  // UTC becomes 13:00.
  const local = new Date(date.getTime() - date.getTimezoneOffset() * 60_000)
  return local.toISOString().slice(0, 19).replace('T', ' ')
}

/** Output is limited most on Sundays in spring, when there is much sun and little demand. */
function leastOn(year: number, month: number, day: number) {
  // Months count from 1 in requests but from 0 in Date. A Sunday in April gives 0, one in July 60,
  // and a weekday 100.
  const isSunday = new Date(year, month - 1, day).getDay() === 0
  return !isSunday ? 100 : month > 2 && month < 6 ? 0 : 60
}

function plan(command: Command) {
  const { year, month, day } = sent(command)
  if (!state(command.world, command.device).hasPlan) return good({})
  // Days 7, 8 and 9 count as updated, days 10 to 13 don't. The month view and the day view both
  // use this, so they agree.
  const isUpdated = (day: number) => day % 7 < 3
  if (!day) {
    // Day 0 of the following month is the last day of this one, so month 2 of 2026 gives 28.
    const days = new Date(year, month, 0).getDate()
    return good({
      days: Array.from({ length: days }, (_, index) => ({
        value: leastOn(year, month, index + 1),
        name: Number(isUpdated(index + 1)),
      })),
    })
  }
  const least = leastOn(year, month, day)
  // One point for each half hour. Points 20 to 29 have the lower limit, which is from 10:00 until
  // 15:00.
  const course = Array.from({ length: 48 }, (_, half) => ({
    xais: clockText(half / 2),
    yais: half >= 20 && half < 30 ? least : 100,
  }))
  return good(isUpdated(day) ? { update: course } : { fixed: course })
}

export default {
  getJPOPSetting: kept('limits'),
  setJPOPSetting: kept('limits'),
  // The time comes after the kept values, so one sent with setOPTime can't replace the running
  // clock.
  getOPTime: ({ world, device, registers }) =>
    good({ ...state(world, device).times, time: text(world.now(-60_000 * registers.ahead())) }),
  setOPTime: kept('times'),
  getOPTest({ world, device }) {
    const next = (hours: number) => text(world.now(-hours * 3_600_000))
    return good({
      ...state(world, device).test,
      updatePlanNextTime: next(3),
      fixedPlanNextAcquisitionTime: next(72),
      updatePlanRetryTime: next(1),
      fixedPlanRetryTime: next(2),
    })
  },
  setOPTest: kept('test'),
  getOPPlan: plan,
  getOPLog: ({ world }) => `${text(world.now(3_600_000))} plan updated\n${text(world.now())} log read\n`,
  // There is nothing to clear, as getOPLog makes up its two lines anew on each call.
  clearOPLog: () => yes,
  // From here on getOPPlan answers with an empty object, until uploadOPPlan sets the flag again.
  clearOPPlan: ({ world, device }) => ((state(world, device).hasPlan = false), yes),
  uploadOPPlan: ({ world, device }) => ((state(world, device).hasPlan = true), yes),
} satisfies Operations
