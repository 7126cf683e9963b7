/*
 * Answers which sites a user has, how a site is doing and which inverters it holds. The state
 * comes from `asked.ts`, so a removed dongle or a lost connection shows up here without any state
 * of its own.
 */
import { picture } from '../home/pictures.ts'
import { countries } from '../home/countries.ts'
import { pageOf } from '../home/pages.ts'
import { serial, siteId, works } from '../home/sites.ts'
import { changes, sitesOf, stateOf, statusOf, askedAbout } from '../home/asked.ts'
import type { Answers } from '../types.ts'

export default {
  'POST /helvan/v1/overview/siteList': ({ user, body }) => {
    // Without a name this is the empty text, which every name includes, so all sites of the user
    // match.
    const wanted = String(body.siteName ?? '').toLowerCase()
    const sites = sitesOf(user)
      .filter(({ name }) => name.toLowerCase().includes(wanted))
      .map((place) => ({ siteId: siteId(place), siteName: place.name }))
    return pageOf(sites, body)
  },

  'POST /helvan/v1/site/getSiteInfo': (call) => {
    const { place } = askedAbout(call)
    return { siteId: siteId(place), siteName: place.name, siteStatus: statusOf(call.world, place) }
  },

  /** The inverters of a site, and whether they send ten-second data. */
  'POST /helvan/v1/ts/inverterEnable': (call) => {
    const { place, model } = askedAbout(call)
    // Site 1 has a second inverter. An inverter is left out once its dongle has been removed,
    // which is checked before its state is read.
    return [1, ...(place.number === 1 ? [2] : [])]
      .filter((which) => !changes(call.world).removed.has(serial('dongle', place, which)))
      .map((which) => {
        const { inverter, dongle, online } = stateOf(call.world, place, which)
        // A slow dongle outweighs the connection in `liveDataFlag`: it gives `NOT_SUPPORT` even
        // while the inverter is online.
        return {
          inverterSn: inverter,
          wifiSn: dongle,
          onLineStatus: online ? 1 : 0,
          inverterTypeCode: model.type,
          inverterType: model.name,
          mainPicUrl: picture(call, 'inverter'),
          liveDataFlag: place.slowDongle ? 'NOT_SUPPORT' : online ? 'LIVE_DATA_ENABLE' : 'SUPPORTED',
          moduleSupport: place.slowDongle ? 'The dongle of this inverter does not support live data.' : '',
        }
      })
  },

  'POST /mesh/app/v1/station/base/list': ({ world }) => [
    { stationId: siteId(works), stationName: works.name, status: statusOf(world, works) },
  ],

  'POST /mesh/app/v2/country/list': () => countries.map(([countryCode, countryName]) => ({ countryCode, countryName })),
} satisfies Answers
