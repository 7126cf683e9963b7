import type { World } from '../types.ts'
import type { Asked } from './asked.ts'
import { dayOf, hourOf, momentText, timeText } from './days.ts'

interface Enrolment {
  vppId: string
  programId: number
  postalCode: string
  /** Days since 1970. */
  since: number
  /** It was accepted at once. */
  known?: boolean
}

/** The enrolments by site. Our home has had one for two weeks. */
const enrolments = (world: World) =>
  world.keep('vpp', () => {
    const since = dayOf(world.now()) - 14
    return new Map<number, Enrolment>([[1, { vppId: '1', programId: 11, postalCode: '10115', since, known: true }]])
  })

export const enrolmentOf = (world: World, number: number) => enrolments(world).get(number)
export const enrol = (world: World, number: number, chosen: Omit<Enrolment, 'since'>) =>
  enrolments(world).set(number, { ...chosen, since: dayOf(world.now()) })
export const leave = (world: World, number: number) => enrolments(world).delete(number)

/** An enrolment is accepted on the next day. */
export const isActive = (world: World, { since, known }: Enrolment) => known || dayOf(world.now()) > since

/** The events in which the user has chosen not to take part. */
export const optedOut = (world: World) => world.keep('vpp opted out', () => new Set<string>())

/** The event of a day: while most people cook, the battery supplies the home. */
function eventOn(day: number, { inverter, place }: Asked) {
  const [from, to] = [18, 20.5]
  const times = { startTime: timeText(day, from), endTime: timeText(day, to) }
  const commandInfoList = [
    { startTime: times.startTime, sn: inverter, opmod: 'Discharging' },
    { startTime: times.endTime, sn: inverter, opmod: 'Self-use' },
  ]
  return { eventId: `${place.number}-${day}`, deviceId: inverter, ...times, from, to, day, commandInfoList }
}

/** The events of a site, the latest first. Those to come have no state yet. */
export function eventsOf(world: World, asked: Asked, { since }: Enrolment) {
  const [today, hour] = [dayOf(world.now()), hourOf(world.now())]
  const days = Array.from({ length: Math.min(30, today - since + 1) }, (_, ago) => today - ago)
  return days
    .map((day) => eventOn(day, asked))
    .map(({ from, to, day, ...event }) => {
      const isOut = optedOut(world).has(event.eventId)
      const when = day < today || hour >= to || isOut ? 'past' : hour < from ? 'coming' : 'now'
      const eventStatus = isOut ? 'OPT_OUT' : when === 'past' ? 'COMPLETED' : ''
      const commandInfoList = event.commandInfoList.filter(({ startTime }) => startTime <= momentText(world.now()))
      return { when, event: { ...event, commandInfoList, eventStatus, isParticipation: !isOut } }
    })
}
