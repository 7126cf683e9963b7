/*
 * Runs the support desk: tickets with their comments and pictures, and searches for countries and
 * devices. Tickets live in the world, so one that `createTicket` adds is found by the later calls.
 * Pictures are uploaded first, and the tokens from that are then named in the new ticket.
 */
import { refuse } from '../answer.ts'
import { countries } from '../home/countries.ts'
import { momentText } from '../home/days.ts'
import { pageOf } from '../home/pages.ts'
import { models, serial } from '../home/sites.ts'
import { sitesOf } from '../home/asked.ts'
import { keepUpload, showUpload, uploadAddress } from '../home/uploads.ts'
import type { Answers, World } from '../types.ts'

interface Comment {
  body: string
  createTime: string
  attachments?: string[]
}
interface Ticket {
  id: string
  state: 'open' | 'closed'
  subject: string
  createTime: string
  comment: Comment
  comments: Comment[]
}

/**
 * Days are turned into milliseconds for the world's clock: 12 days are 1,036,800,000 ms.
 */
const write = (world: World, body: string, daysAgo = 0): Comment => ({
  body,
  createTime: momentText(world.now(daysAgo * 86_400_000)),
})

const tickets = (world: World) =>
  world.keep('tickets', (): Ticket[] => {
    const comment = write(world, 'The app shows yesterday as empty.', 12)
    return [
      { id: '1', state: 'closed', subject: comment.body, createTime: comment.createTime, comment, comments: [comment] },
    ]
  })

/**
 * The id is compared as text, so both 1 and '1' find the first ticket. An unknown id ends in a
 * refusal, so callers can use the result without a check.
 */
const find = (world: World, id: unknown) =>
  tickets(world).find((ticket) => ticket.id === String(id)) ?? refuse('This ticket is not known.')

/**
 * `ticketList` copies the tickets before reversing them, since `reverse()` works in place and
 * would flip the stored order at each call.
 */
export default {
  'POST /helvan/v1/afterSale/ticketList': ({ world, body }) =>
    pageOf(
      [...tickets(world)].reverse().filter(({ state }) => !body.state || state === body.state),
      body,
    ),

  'POST /helvan/v1/afterSale/ticketInfo': ({ world, body }) => find(world, body.id),

  'POST /helvan/v1/afterSale/createTicket': (call) => {
    const { world, body } = call
    // Several tokens come as one text with commas. Splitting an empty text gives one empty piece,
    // which the filter drops, so a ticket without pictures gets an empty list.
    const pictures = String(body.token ?? '')
      .split(',')
      .filter(Boolean)
    const comment = { ...write(world, body.body), attachments: pictures.map((name) => uploadAddress(call, name)) }
    const { createTime } = comment
    // Counting is enough for a new id because no call here deletes a ticket: with the one from the
    // start, the next is '2'.
    const id = String(tickets(world).length + 1)
    tickets(world).push({ id, state: 'open', subject: body.subject, createTime, comment, comments: [comment] })
    return { id }
  },

  'POST /helvan/v1/afterSale/updateTicket': ({ world, body }) => {
    const ticket = find(world, body.id)
    // Text and state are independent, so one call can add a comment, close or reopen the ticket,
    // or do both.
    if (body.body) ticket.comments.push(write(world, body.body))
    if (body.state) ticket.state = body.state
    return true
  },

  /** Gives a token, with which a ticket refers to the picture. */
  'POST /helvan/v1/afterSale/upload': (call) => ({ token: keepUpload(call) }),
  'GET /uploads': showUpload,

  'POST /helvan/v1/area/queryIdcByArea': ({ body }) =>
    countries
      .map(([countryCode, enName]) => ({ countryCode, enName }))
      .filter(({ enName }) => enName.toLowerCase().includes(String(body.countryName ?? '').toLowerCase())),

  'POST /helvan/v1/devAccess/relatedDevice': ({ user, body }) => {
    // One search text is tried on the name and on both serial numbers, regardless of case; a match
    // in any of them is enough.
    const wanted = String(body.nameAndSnAndWsn ?? '').toLowerCase()
    const devices = sitesOf(user).map((place) => ({
      deviceName: models[place.model].name,
      sn: serial('inverter', place),
      wsn: serial('dongle', place),
    }))
    return pageOf(
      devices.filter((device) => Object.values(device).some((text) => text.toLowerCase().includes(wanted))),
      body,
    )
  },
} satisfies Answers
