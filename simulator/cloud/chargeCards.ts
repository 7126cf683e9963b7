/*
 * Keeps the charge cards of each site in a map in the world, which all card routes share, so a
 * change is seen by the next list.
 */
import { bare } from '../answer.ts'
import { sitesOf } from '../home/asked.ts'
import { siteId } from '../home/sites.ts'
import type { Answers, Call } from '../types.ts'

interface Card {
  cardNo: string
  cardName: string | null
}
/**
 * Each site starts with one unnamed card. The site id is part of the key, so every card request
 * must send it.
 */
const cardsOf = ({ world, body }: Call) =>
  world.keep(
    `cards ${body.siteId}`,
    () => new Map<string, Card>([['987654321', { cardNo: '987654321', cardName: null }]]),
  )

export default {
  'POST /app_api/mysite/getWhiteSiteList': ({ user }) =>
    sitesOf(user)
      .slice(0, 1000)
      .map((place) => ({ ids: siteId(place), siteName: place.name })),
  'POST /app_api/chargecard/list': (call) => [...cardsOf(call).values()],
  'POST /app_api/chargecard/add': (call) => {
    const { cardNo } = call.body
    // A known number is turned down, which keeps the name of the existing card.
    if (cardsOf(call).has(cardNo)) return bare({ success: false, code: 1 })
    cardsOf(call).set(cardNo, { cardNo, cardName: null })
  },
  'POST /app_api/chargecard/update': (call) => {
    const { cardNo, cardName } = call.body
    // Stores a new card under the same number, which keeps its place in the list. An unknown
    // number is added.
    cardsOf(call).set(cardNo, { cardNo, cardName })
  },
  'POST /app_api/chargecard/delete': (call) => void cardsOf(call).delete(call.body.cardNo),
  /** Always has a card, as if the user held one to the charger. */
  'POST /app_api/chargecard/read': () => ({ cardNo: '04A2B7C19D' }),
} satisfies Answers
