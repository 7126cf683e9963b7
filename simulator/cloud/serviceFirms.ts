/*
 * Lists the service company of a site and others nearby, from fixed data; only the site's battery
 * decides whether it has a company.
 */
import { askedAbout } from '../home/asked.ts'
import type { Answers } from '../types.ts'

const weber = {
  firmName: 'Solar Weber',
  certificationLevel: 3,
  telphone: '7071 555 0134',
  zoneCode: '49',
  address: 'Neckargasse 12, 72070 Tübingen',
  latitude: 48.52,
  longitude: 9.05,
  distance: 4.2,
  email: 'service@solar-weber.example',
}

/**
 * The first entry copies `weber`, so it shares its phone number, address and coordinates. The
 * second has none of the address fields.
 */
const nearby = [
  { ...weber, firmName: 'Sun & Sons', certificationLevel: 1, distance: 11.8, email: 'hello@sun-and-sons.example' },
  { firmName: 'Elektro Maier', certificationLevel: 0, telphone: '07121 555 0177', distance: 17 },
]

export default {
  /** Small homes have no service company yet. */
  'POST /helvan/v1/afterMarket/getAfterSaleBusiness': (call) => ({
    siteServiceList: askedAbout(call).place.plan.battery ? [weber] : [],
    nearbyServiceList: nearby,
  }),

  /** 2 means abroad. */
  'GET /helvan/v1/sys/location': () => 2,
} satisfies Answers
