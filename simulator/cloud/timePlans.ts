/*
 * Keeps energy plans, templates and holidays in the world and answers the calls that list, save,
 * send and delete them. Saving a plan stamps its inverters with the time of sending, and no timer
 * runs after that: `stateOf` settles the outcome when somebody next looks. `add` and `update`
 * share `save`, which tells them apart by the id. Refusals of the form itself come as a code in a
 * normal answer, while an unknown plan or template is refused with 404.
 */
import { bare, refuse } from '../answer.ts'
import { dateText, dayOf } from '../home/days.ts'
import { numberOf, placeOf, serial } from '../home/sites.ts'
import type { Answers, Call, World } from '../types.ts'

// Energy plans of a site's inverters, templates of days, and holidays. A plan needs some seconds to reach an inverter.

const travels = 5000 // ms

/**
 * One span of a day: `t` holds its start and end as '00:00-06:00', and further settings are kept
 * under whatever name they arrive with.
 */
interface Entry {
  t: string
  rm: number
  [name: string]: unknown
}
interface Rule {
  name: string
  weekdays: number[]
  holiday: Holiday[]
  timePlan: Entry[]
}
interface Holiday {
  date: string
  name: string
}
interface Inverter {
  sn: string
  type: number
  inverterType: string
  timeType: number
}
/**
 * `dates` holds the first and the last day, joined by a comma. In `snList`, `sentAt` is in
 * milliseconds, and `reached` stays undefined as long as the outcome is open.
 */
interface Plan {
  id: string
  siteId: string
  name: string
  descriptions: string
  minSoc: number
  dates: string
  ruleList: Rule[]
  snList: (Inverter & { sentAt: number; reached?: boolean })[]
}

/** The inverters of a site: the main one, and one of another type. */
const invertersOf = (siteId: string): Inverter[] => {
  const place = placeOf(numberOf(siteId))
  return [
    { sn: serial('inverter', place), type: 33, inverterType: 'Wendra LV 10', timeType: 1 },
    { sn: serial('inverter', place, 2), type: 33, inverterType: 'Wendra LV 10', timeType: 1 },
    { sn: serial('inverter', place, 3), type: 46, inverterType: 'Sapol LV 5', timeType: 2 },
  ]
}

/**
 * The first plan and the first template share this array. That works because edits put a new
 * `timePlan` in its place and don't change the entries.
 */
const nights: Entry[] = [
  { t: '00:00-06:00', rm: 161, cf: 161, cfg: 90 },
  { t: '17:00-21:00', rm: 160, ms: 15 },
]

/**
 * `last` is one counter for plans and templates together, starting at 1 since both first entries
 * have the id '1'. If a plan is added next it becomes '2', and a template after it '3'.
 */
const kept = (world: World) =>
  world.keep('time plans', () => {
    const today = dayOf(world.now())
    const plan: Plan = {
      id: '1',
      siteId: '100001',
      name: 'Cheap nights',
      descriptions: 'Charge while power is cheap',
      minSoc: 10,
      dates: `${dateText(today - 20)},${dateText(today + 200)}`,
      ruleList: [{ name: 'Weekdays', weekdays: [1, 2, 3, 4, 5], holiday: [], timePlan: nights }],
      snList: invertersOf('100001')
        .slice(0, 1)
        .map((one) => ({ ...one, sentAt: 0, reached: true })),
    }
    const template = { ids: '1', type: 0, createTime: dateText(today - 30), name: 'Cheap night', timePlan: nights }
    return {
      last: 1,
      on: {} as Record<string, number>,
      plans: [plan],
      templates: [template],
      holidays: [] as Holiday[],
    }
  })

/** Whether an inverter has received the plan, which is decided when its time has come. */
function stateOf(world: World, inverter: Plan['snList'][number]) {
  // The outcome is fixed at the first look after more than 5000 ms: at exactly 5000 the plan is
  // still on its way. What counts is whether devices are offline at that look, not at the time of
  // sending, and changing the switch later doesn't alter a settled outcome.
  if (inverter.reached === undefined && world.now().getTime() - inverter.sentAt > travels)
    inverter.reached = !world.switches.deviceOffline
  // 2 is on its way, 1 has arrived, 3 has failed.
  return inverter.reached === undefined ? 2 : inverter.reached ? 1 : 3
}

/**
 * Builds copies for the answer, so `sendStates` and `failedSnList` don't end up in the stored
 * plan. Looking has an effect all the same, as `stateOf` may settle `reached` in the stored
 * inverter.
 */
function withStates(world: World, plan: Plan) {
  const snList = plan.snList.map((one) => ({ ...one, sendStates: stateOf(world, one) }))
  return { ...plan, snList, failedSnList: snList.filter(({ sendStates }) => sendStates === 3).map(({ sn }) => sn) }
}

const done = (data: unknown = null) => bare({ code: 200, data })
const planIn = ({ world, body }: Call) =>
  kept(world).plans.find(({ id }) => id === body.strategyId) ?? refuse('This plan is not known.', 404)

/** Replaces the plan with the same id, or adds a new one. */
function save({ world, body }: Call) {
  const state = kept(world)
  // Only plans of the same site compete for a name, and the plan being saved is left out, so that
  // it can keep its own.
  const others = state.plans.filter(({ siteId, id }) => siteId === body.siteId && id !== body.id)
  if (others.some(({ name }) => name === body.name)) return bare({ code: 1 })
  const [first, last] = String(body.dates).split(',')
  // The days are compared as text, which is right for dates written year first with leading zeros:
  // '2025-03-01,2025-02-01' gives code 3. A plan for a single day passes. Both checks come before
  // the counter rises, so a rejected plan uses up no id.
  if (!first || !last || first > last) return bare({ code: 3 })
  const sentAt = world.now().getTime()
  // The lists arrive as JSON text within the body. All inverters get the same new `sentAt`, also
  // when an existing plan is edited, so the plan travels to them again.
  const plan: Plan = {
    id: body.id ?? String(++state.last),
    siteId: body.siteId,
    name: body.name,
    descriptions: body.descriptions,
    minSoc: Number(body.minSoc),
    dates: body.dates,
    ruleList: JSON.parse(body.ruleList),
    snList: JSON.parse(body.snList).map((one: Inverter) => ({ ...one, sentAt })),
  }
  // Without an id nothing matches and the plan is appended. An id that isn't stored is appended
  // too, under the id that was sent.
  const index = state.plans.findIndex(({ id }) => id === body.id)
  if (index < 0) state.plans.push(plan)
  else state.plans[index] = plan
  return done(plan.id)
}

export default {
  'POST /app_api/strategy/list': ({ world, body }) => {
    const { plans, on } = kept(world)
    const rows = plans.filter(({ siteId }) => siteId === body.siteId).map((plan) => withStates(world, plan))
    return done({ enable: on[body.siteId] ?? 1, rows })
  },
  'POST /app_api/strategy/switch': ({ world, body }) => {
    kept(world).on[body.siteId] = Number(body.enable)
    return done()
  },
  'POST /app_api/strategy/getStrategyDetail': (call) => done(withStates(call.world, planIn(call))),
  'POST /app_api/strategy/inverterList': ({ world, body }) => {
    // An unknown plan isn't refused here, unlike in `planIn`: a plan not yet saved has no
    // inverters, so each gets state 1.
    const plan = kept(world).plans.find(({ id }) => id === body.strategyId)
    const follows = (sn: string) => plan?.snList.some((one) => one.sn === sn)
    return done(invertersOf(body.siteId).map((one) => ({ ...one, state: follows(one.sn) ? 2 : 1 })))
  },
  'POST /app_api/strategy/checkName': ({ world, body }) => {
    const others = kept(world).plans.filter(({ siteId, id }) => siteId === body.siteId && id !== body.id)
    return bare({ code: others.some(({ name }) => name === body.strategyName) ? 1 : 200 })
  },
  'POST /app_api/strategy/add': save,
  'POST /app_api/strategy/update': save,
  'POST /app_api/strategy/send': (call) => {
    // Only failed inverters are sent the plan again. Clearing `reached` together with the new time
    // reopens the outcome; those on their way or already reached are left alone.
    for (const one of planIn(call).snList)
      if (stateOf(call.world, one) === 3) Object.assign(one, { sentAt: call.world.now().getTime(), reached: undefined })
    return done()
  },
  'POST /app_api/strategy/delete': (call) => {
    const state = kept(call.world)
    // Refuses an unknown plan before anything is removed.
    const plan = planIn(call)
    state.plans = state.plans.filter((one) => one !== plan)
    return done()
  },

  'POST /app_api/template/list': ({ world }) => done(kept(world).templates),
  'POST /app_api/template/checkName': ({ world, body }) => {
    const isTaken = kept(world).templates.some(({ ids, name }) => ids !== body.id && name === body.templateName)
    return bare({ code: isTaken ? 1 : 200 })
  },
  'POST /app_api/template/add': ({ world, body }) => {
    const state = kept(world)
    const createTime = dateText(dayOf(world.now()))
    const timePlan = JSON.parse(body.timePlan)
    state.templates.push({ ids: String(++state.last), type: 0, createTime, name: body.name, timePlan })
    return done()
  },
  'POST /app_api/template/update': ({ world, body }) => {
    // Changes the stored template in place, so its `ids`, `type` and `createTime` survive.
    const found = kept(world).templates.find(({ ids }) => ids === body.id) ?? refuse('This template is not known.', 404)
    Object.assign(found, { name: body.name, timePlan: JSON.parse(body.timePlan) })
    return done()
  },
  'POST /app_api/template/delete': ({ world, body }) => {
    const state = kept(world)
    state.templates = state.templates.filter(({ ids }) => ids !== body.id)
    return done()
  },

  'POST /app_api/strategy/getUserHoliday': ({ world, body }) => {
    // If the last day is missing it becomes the empty text, which no date is below, so the answer
    // has no holidays.
    const [first = '', last = ''] = String(body.dates).split(',')
    const groups: Record<string, Holiday[]> = {}
    // Groups by the first seven characters of the date, so '2025-05-01' goes under '2025-05'.
    // Months without holidays get no group.
    for (const one of kept(world).holidays.filter(({ date }) => date >= first && date <= last))
      (groups[one.date.slice(0, 7)] ??= []).push(one)
    return done(groups)
  },
  'POST /app_api/strategy/saveUserHoliday': ({ world, body }) => {
    const state = kept(world)
    const [first = '', last = ''] = String(body.dates).split(',')
    // The sent list replaces everything within the span, both ends included. An empty list
    // therefore clears the span, while holidays outside it stay.
    const others = state.holidays.filter(({ date }) => date < first || date > last)
    state.holidays = [...others, ...(JSON.parse(body.holiday) as Holiday[])]
    return done()
  },
} satisfies Answers
