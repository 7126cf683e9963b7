import { cloud } from '../shell/requests.ts'

export interface Site {
  ids: string
  siteName: string
}
export interface Card {
  cardNo: string
  cardName?: string | null
}
interface OfSite {
  siteId: string
}

const stored = ['tokenId']

/** The cards that chargers of a site know. */
export const cards = {
  list: cloud<Card[], OfSite>('/chargecard/list', { stored }),
  add: cloud<unknown, OfSite & Card>('/chargecard/add', {
    stored,
    fails: { 1: 'CardIsKnown', other: 'AddFaild' },
    saves: 'cards',
  }),
  update: cloud<unknown, OfSite & Card>('/chargecard/update', { stored, fails: { other: 'SetFaild' }, saves: 'cards' }),
  remove: cloud<unknown, OfSite & Card>('/chargecard/delete', {
    stored,
    fails: { other: 'Delete_failed' },
    saves: 'cards',
  }),
  /** The card that was held to a charger of the site within the last minute. */
  read: cloud<Partial<Card>, OfSite>('/chargecard/read', { stored }),
}
