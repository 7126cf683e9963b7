/*
 * Serves a fixed list of messages, remembers which of them were read, and plays the steps of
 * joining a firm. Read ids and accepted invitations are kept in the world, so they last from one
 * call to the next and a new world starts afresh. Marking a message as read changes the set that
 * the next page request looks at.
 */
import { refuse } from '../answer.ts'
import { momentText } from '../home/days.ts'
import { pageOf } from '../home/pages.ts'
import { ownSites, serial } from '../home/sites.ts'
import type { Answers, World } from '../types.ts'

const inverter = serial('inverter', ownSites[0]!)

/**
 * The order matters: the id of a message is its position counted from 1, so inserting one in the
 * middle shifts the ids after it and with them what counts as read.
 */
const messages = [
  {
    title: 'FIRMWARE_DEVICE_TITLE_MSG',
    internationalizationTitle: 'New firmware',
    summary: 'A new firmware is ready for your inverter.',
    content: {
      deviceSn: inverter,
      deviceType: 'Wendra LV 10',
      firmwareType: 'DSP',
      oldVersion: '3.12',
      version: '3.15',
    },
    daysAgo: 1,
  },
  {
    title: 'SITE_AUTH_APPLY',
    internationalizationTitle: 'Somebody asks for access',
    summary: 'Solar Weber asks to look after your site "Our home".',
    content: { pdtSiteBindBusinessId: '4711' },
    daysAgo: 3,
  },
  {
    title: 'UPGRADE_DEVICE_TITLE_MSG',
    internationalizationTitle: 'Firmware upgraded',
    summary: 'The firmware of your inverter was upgraded.',
    content: {
      deviceSn: inverter,
      deviceType: 'Wendra LV 10',
      sonList: [{ versionName: 'ARM', oldVersion: '1.41', version: '1.44' }],
    },
    daysAgo: 26,
  },
  {
    title: 'DPT_BUSINESS_INVITE_TITLE',
    internationalizationTitle: 'An invitation',
    summary: 'Solar Weber invites your firm to become part of theirs.',
    content: { dptBusinessInviteId: '88', joinFirmName: 'Solar Weber', joinFirmNo: 'SW-1024' },
    daysAgo: 30,
  },
  {
    title: 'CRM_INHERIT_SUCCESS',
    internationalizationTitle: 'Warranty inherited',
    summary: 'Your new inverter takes over the warranty.',
    content: { orginInverterSn: serial('inverter', ownSites[1]!), targetInverterSn: inverter, endTime: '2034-04-17' },
    daysAgo: 33,
  },
  {
    title: 'MAINTENANCE',
    internationalizationTitle: 'Maintenance on Sunday',
    summary: 'The app may be slow between 02:00 and 04:00. Your devices go on working.',
    content: {},
    daysAgo: 40,
  },
]

/**
 * The last message, id 6, starts as read, so both states occur from the beginning. Ids are held as
 * strings, which is why callers convert with `String` before they look up or add.
 */
const read = (world: World) => world.keep('readMessages', () => new Set(['6']))
const joined = (world: World) => world.keep('joinedFirms', () => new Set<string>())

export default {
  'POST /helvan/v1/dissPushMsg/msgPage': ({ world, body }) => {
    // Kept from the first request on, so the creation times stay put while the clock of the world
    // moves. A message with `daysAgo` 3 is dated 3 × 86,400,000 ms before that moment.
    const began = world.keep('messagesBegan', () => world.now().getTime())
    const list = messages.map(({ content, daysAgo, ...message }, n) => ({
      ...message,
      id: String(n + 1),
      readStatus: read(world).has(String(n + 1)) ? 1 : 0,
      createTime: momentText(new Date(began - daysAgo * 86_400_000)),
      contentPath: JSON.stringify(content),
    }))
    // An empty or missing status means no filter. It has to be tested before the conversion, since
    // `Number('')` is 0 and would select the unread messages.
    const wanted = body.readStatus ?? ''
    return pageOf(
      list.filter(({ readStatus }) => wanted === '' || readStatus === Number(wanted)),
      body,
    )
  },

  /** Sends `ids`, or one `id`. */
  'POST /helvan/v1/dissPushMsg/readStatus': ({ world, body }) => {
    for (const id of body.ids ?? [body.id]) read(world).add(String(id))
    return true
  },

  'POST /helvan/v1/employee/getInviteStatus': ({ world }) => (joined(world).size ? 1 : 0),
  'POST /helvan/v1/employee/sendMail': () => true,
  /** Every code is accepted unless it is too short. */
  'POST /helvan/v1/employee/inviteUser': ({ world, body }) => {
    if (String(body.verificationCode).length < 4) refuse('This code is wrong.')
    // From here on `getInviteStatus` answers 1, because it looks at whether this set has any
    // entry.
    joined(world).add(body.dptBusinessInviteId)
    return true
  },

  'POST /mesh/app/v1/station/provider/authorize': () => ({ authStatus: 1 }),
} satisfies Answers
