/*
 * Plays the service through which a home's battery joins a virtual power plant: it shows offers
 * and programs, enrols a site or lets it leave, and lists its events. Offers and programs are
 * fixed tables here, linked by `vppId`, while enrolments and refused events are kept per world by
 * the home's own module. Calls about an existing enrolment go through `joined`, which refuses them
 * unless the site belongs to the power plant they name. A site must therefore enrol before its
 * events or program details can be read.
 */
import { refuse } from '../answer.ts'
import { askedAbout } from '../home/asked.ts'
import { dateText } from '../home/days.ts'
import { pageOf } from '../home/pages.ts'
import { picture } from '../home/pictures.ts'
import { enrol, enrolmentOf, eventsOf, isActive, leave, optedOut } from '../home/vpp.ts'
import type { Answers, Call } from '../types.ts'

const offers = [
  { vppId: '1', vppName: 'Flip', details: 'Your battery helps when the grid is busy, and Flip pays you for it.' },
  { vppId: '2', vppName: 'Amber', details: 'Sell what your battery holds at the wholesale price of the moment.' },
]
/**
 * The logo's path depends on the call, so it is added here and not in the table. An unknown id
 * gives an object with the logo alone, as spreading undefined adds nothing.
 */
const offerOf = (call: Call, id: unknown) => ({
  ...offers.find(({ vppId }) => vppId === String(id)),
  vppLogoPath: picture(call, 'battery'),
})

/**
 * Months count from 1, so index 0 becomes 1 and index 11 becomes 12.
 */
const yearRound = Array.from({ length: 12 }, (_, month) => month + 1)
const programs = [
  {
    id: 11,
    vppId: '1',
    name: 'Evening Relief',
    participationMonths: yearRound,
    description: 'Your battery feeds your home while most people cook. A fifth of it always stays yours.',
    earningsForSiteUpfront: 100,
    earningsForSiteYearly: 240,
    enrollmentsForm: [
      { name: 'meterNumber', label: 'Meter number', type: 'string', hint: 'It stands on the front of your meter.' },
      { name: 'residents', label: 'People in your home', type: 'number' },
      { name: 'ownsHome', label: 'The home is your own', type: 'boolean' },
    ],
  },
  {
    id: 12,
    vppId: '1',
    name: 'Summer Peaks',
    participationMonths: [6, 7, 8],
    description: '',
    earningsForSiteUpfront: 0,
    earningsForSiteYearly: 90,
    enrollmentsForm: [],
  },
  {
    id: 21,
    vppId: '2',
    name: 'Amber for Batteries',
    participationMonths: yearRound,
    description: 'Wholesale prices, hour by hour.',
    earningsForSiteUpfront: 0,
    earningsForSiteYearly: 0,
  },
]

/** The site of a call, and its enrolment in the power plant that the call names. */
function joined(call: Call) {
  const asked = askedAbout(call)
  const enrolment = enrolmentOf(call.world, asked.place.number)
  // A site without an enrolment fails here too, because undefined differs from any text. Code
  // after this line can rely on `enrolment`.
  if (enrolment?.vppId !== String(call.body.vppId)) refuse('This site is not part of that power plant.')
  return { asked, enrolment }
}
/**
 * Makes the handler for one kind of event, so the three lists differ only in the word given to
 * `when`. The page size is fixed at 100, and paging fields in the call have no effect.
 */
const events = (when: string) => (call: Call) => {
  const { asked, enrolment } = joined(call)
  const found = eventsOf(call.world, asked, enrolment).filter((one) => one.when === when)
  return pageOf(
    found.map(({ event }) => event),
    { pageSize: 100 },
  )
}

export default {
  'POST /mesh/app/v2/station/get': (call) => {
    const { place } = askedAbout(call)
    const { roof, battery } = place.plan
    // A `roof` of 8000 is reported as 8, while the battery's capacity is passed on unchanged.
    return { nation: 'DE', batteryCapacity: battery?.capacity ?? 0, photovoltaicPower: roof / 1000 }
  },
  'POST /vppService/v1/vpp/info/page': (call) =>
    pageOf(
      offers.map(({ vppId }) => offerOf(call, vppId)),
      call.body,
    ),
  'POST /vppService/v1/vpp/info/program/getProgramList': ({ body }) =>
    // There are no offers for postal codes that begin with 0.
    programs.filter(({ vppId }) => vppId === String(body.vppId) && !String(body.zipCode).startsWith('0')),
  'POST /vppService/v1/vpp/info/program/getProgramDetail': (call) => {
    // The date is that on which this site joined, so each site sees its own `createdAt` for the
    // same program.
    const since = dateText(joined(call).enrolment.since)
    return { ...programs.find(({ id }) => id === Number(call.body.id)), createdAt: since, updatedAt: null }
  },

  'POST /vppService/v1/vpp/user/site/getEnrolledVpp': (call) => {
    const enrolment = enrolmentOf(call.world, askedAbout(call).place.number)
    // Not having joined is a normal state for this call, so it gets null and not a refusal.
    if (!enrolment) return null
    const { vppId, programId, postalCode } = enrolment
    const enrollStatus = isActive(call.world, enrolment) ? 'ACTIVE' : 'PENDING'
    return { ...offerOf(call, vppId), programId, postalCode, enrollStatus }
  },
  'POST /vppService/v1/vpp/user/site/enrollVpp': (call) => {
    const { number } = askedAbout(call).place
    const { vppId, programId, postalCode } = call.body
    // A site can be in one power plant at a time and has to leave before it joins another.
    if (enrolmentOf(call.world, number)) refuse('This site has joined a power plant already.')
    // The types matter later: `joined` compares `vppId` as text, and the ids in `programs` are
    // numbers.
    enrol(call.world, number, { vppId: String(vppId), programId: Number(programId), postalCode })
  },
  'POST /vppService/v1/vpp/user/site/unEnrollVpp': (call) => {
    // Going through `joined` means that a site can't leave a power plant by naming a different
    // one.
    leave(call.world, joined(call).asked.place.number)
  },

  'POST /vppService/v1/vpp/user/event/active/page': events('now'),
  'POST /vppService/v1/vpp/user/event/schedule/page': events('coming'),
  'POST /vppService/v1/vpp/user/event/history/page': events('past'),
  /** The call has the present state, and means that it should be changed. */
  'POST /vppService/v1/vpp/user/event/participate': (call) => {
    // Called only for its check; the result isn't needed.
    joined(call)
    const { eventId, participating } = call.body
    // A call with `participating` true comes from a site that takes part now, so the event joins
    // the set of refused ones. False takes it out again.
    if (participating) optedOut(call.world).add(eventId)
    else optedOut(call.world).delete(eventId)
  },
} satisfies Answers
