/*
 * Registers a site for flexible exports with its grid operator and its NMI. The regions lead to
 * their grids, `checkSum` confirms the NMI, and save keeps the registration by site. From then on
 * the site's query returns the saved fields too.
 */
import { askedAbout } from '../home/asked.ts'
import { siteId } from '../home/sites.ts'
import type { Answers, World } from '../types.ts'

/** The grid operators by region. */
const areas: Record<string, [name: string, ...grids: string[]]> = {
  SA: ['South Australia', 'Southern Lines'],
  VIC: ['Victoria', 'Bayside Networks', 'Western Grid'],
}
const registered = (world: World) => world.keep('flexible exports', (): Record<string, object> => ({}))

/** The check digit of an NMI. Every second character code is doubled, and the sum of all digits must end in 0. */
const checkSum = (nmi = '') => {
  const doubled = [...nmi].reverse().map((sign, index) => sign.charCodeAt(0) * (index % 2 ? 1 : 2))
  // For '12' the codes from the right are 50, doubled to 100, and 49. The digits of 10049 add up
  // to 14, so the check digit is 6. The outer remainder turns 10 into 0 when the sum already ends
  // in 0.
  return (10 - ([...doubled.join('')].reduce((sum, digit) => sum + Number(digit), 0) % 10)) % 10
}

export default {
  'GET /csip/devrelation/getDevBySiteId': (call) => {
    const { place, inverter } = askedAbout(call)
    // The saved fields come last, so they replace the defaults of the same name.
    return {
      siteId: siteId(place),
      siteName: place.name,
      snStr: inverter,
      showSn: inverter,
      ...registered(call.world)[siteId(place)],
    }
  },
  'GET /csip/devrelation/getNmiCheckSum': ({ query }) => checkSum(query.nmi),
  'GET /csip/grid/area/list': () => Object.entries(areas).map(([areaCode, [areaName]]) => ({ areaCode, areaName })),
  'GET /csip/grid/area/grid': ({ query }) =>
    (areas[query.areaCode!]?.slice(1) ?? []).map((gridName) => ({ gridId: gridName.replace(/\W/g, ''), gridName })),
  'POST /csip/devrelation/verifyNMI': ({ body }) => `${checkSum(body.nmi.slice(0, 10))}` === body.nmi.slice(10),
  'POST /csip/devrelation/save': ({ world, body }) => {
    // Two hex digits for each ASCII character of the NMI and the serial number, cut to 40 digits
    // below.
    const lfdi = [...`${body.nmi}${body.snStr}`].map((sign) => sign.charCodeAt(0).toString(16)).join('')
    registered(world)[body.siteId] = { ...body, lfdi: lfdi.slice(0, 40).toUpperCase() }
    return true
  },
} satisfies Answers
