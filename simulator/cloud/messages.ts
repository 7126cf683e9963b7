import { momentText } from '../home/days.ts'
import { pageOf } from '../home/pages.ts'
import { ownSites, serial } from '../home/sites.ts'
import type { Answers, World } from '../types.ts'

const inverter = serial('inverter', ownSites[0]!)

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
    title: 'MAINTENANCE',
    internationalizationTitle: 'Maintenance on Sunday',
    summary: 'The app may be slow between 02:00 and 04:00. Your devices go on working.',
    content: {},
    daysAgo: 40,
  },
]

const read = (world: World) => world.keep('readMessages', () => new Set(['4']))

export default {
  'POST /helvan/v1/dissPushMsg/msgPage': ({ world, body }) => {
    const list = messages.map(({ content, daysAgo, ...message }, n) => ({
      ...message,
      id: String(n + 1),
      readStatus: read(world).has(String(n + 1)) ? 1 : 0,
      createTime: momentText(world.now(daysAgo * 86_400_000)),
      contentPath: JSON.stringify(content),
    }))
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
} satisfies Answers
