/*
 * Keeps the user's choice of e-mail events and lists the sites and the station they can be for. A
 * saved choice is found again under the same `businessType`; before the first save the answer is
 * null.
 */
import { siteId, works } from '../home/sites.ts'
import { sitesOf } from '../home/asked.ts'
import type { Answers, World } from '../types.ts'

/** The events for which the user gets e-mails, by `businessType` (1 for sites). Empty at first. */
const subscriptions = (world: World) => world.keep('emails', (): Record<string, unknown> => ({}))

export default {
  'POST /helvan/v1/emailSubscription/info': ({ world, body }) => subscriptions(world)[body.businessType] ?? null,

  'POST /helvan/v1/emailSubscription/save': ({ world, body }) => {
    // The whole request is stored and replaces the former one; nothing is merged.
    subscriptions(world)[body.businessType] = body
    return true
  },

  'POST /helvan/v1/emailSubscription/siteList': ({ user }) =>
    sitesOf(user).map((place) => ({ siteId: siteId(place), siteName: place.name, loginName: user.name })),

  'POST /helvan/v1/emailSubscription/stationList': ({ user }) => [
    { siteId: siteId(works), siteName: works.name, loginName: user.name },
  ],
} satisfies Answers
