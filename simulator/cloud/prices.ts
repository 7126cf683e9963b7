/*
 * Answers the calls that read, save and delete the electricity prices of a site, and lists the
 * providers that can set them. Calls about a site begin with `askedAbout`, which finds the place,
 * its tariff and the time; saving and deleting both end in `setTariff`. `sourceOf` also names the
 * provider for the answers about scenes.
 */
import { askedAbout } from '../home/asked.ts'
import { dayOf } from '../home/days.ts'
import { setTariff, slotsOn, type Tariff } from '../home/prices.ts'
import { siteId } from '../home/sites.ts'
import { strategiesIn } from '../home/tou.ts'
import type { Answers } from '../types.ts'

const areas = (...names: string[]) => names.map((name) => ({ label: name, value: name }))

const providers = [
  { apiType: 'TIBBER', apiName: 'Tibber' },
  {
    apiType: 'OCTOPUS',
    apiName: 'Octopus Energy',
    productList: areas('Agile', 'Flux'),
    areaList: areas('London', 'North Wales', 'Southern Scotland'),
  },
  { apiType: 'DAYAHEAD', apiName: 'Day-ahead market', areaList: areas('DE-LU', 'AT', 'NL') },
]

/** The provider for buying or selling. Undefined if the prices were set by hand. */
function providerOf(tariff: Tariff, side: 'buying' | 'selling') {
  const { apiType } = (side === 'buying' ? tariff.importTariff : tariff.exportTariff) ?? {}
  // The type decides before `apiType` does: with a type other than 1 there is no provider, even if
  // the tariff still holds an `apiType`.
  const bought = (side === 'buying' ? tariff.priceInType : tariff.priceOutType) === 1
  return bought ? providers.find((one) => one.apiType === apiType) : undefined
}
/**
 * The empty string stands for no provider, and `priceList` relies on its being falsy to leave out
 * the currency list.
 */
export const sourceOf = (tariff: Tariff, side: 'buying' | 'selling') => providerOf(tariff, side)?.apiName ?? ''

const meterPoint = { tariffCode: 'E-1R-AGILE-24-10-01-C', mpan: '1900012345678', sn: '21L3456789' }

export default {
  'POST /helvan/v1/elecPrice/getEprice': (call) => {
    const { tariff, place } = askedAbout(call)
    return { ...tariff, siteId: tariff.siteId && siteId(place), nation: 'DE' }
  },
  'POST /helvan/v1/elecPrice/editEprice': (call) => {
    // The symbol is cut out of a formatted zero, so EUR gives “€”. A malformed currency code
    // throws here, before anything is saved.
    const symbol = new Intl.NumberFormat('en', { style: 'currency', currency: call.body.currencyCode })
    const earningsShow = symbol.formatToParts(0).find(({ type }) => type === 'currency')!.value
    // The tariff is fetched before `setTariff` runs, because the comparison below needs the
    // earlier prices.
    const { place, tariff } = askedAbout(call)
    setTariff(call.world, place.number, { ...call.body, earningsShow })
    const following = strategiesIn(call.world).list.filter((one) => one.touPeriodType === 1)
    // Compared as JSON text, so the order of keys counts too. The flag is true only if `inPrice`
    // changed and a strategy of this very site has period type 1.
    const isOther = JSON.stringify(tariff.inPrice) !== JSON.stringify(call.body.inPrice)
    return { touChangeFlag: isOther && following.some((one) => one.siteId === siteId(place)) }
  },
  'POST /helvan/v1/elecPrice/deletePrice': (call) => setTariff(call.world, askedAbout(call).place.number),
  'POST /helvan/v1/elecPrice/isAutomaticElectricity': () => ({ apiList: providers }),

  'POST /helvan/v1/elecPrice/priceList': (call) => {
    const { tariff, now } = askedAbout(call)
    const side = Number(call.body.priceType) === 1 ? 'buying' : 'selling'
    // A single slot for the day is reported as a fixed price with that slot's value. The list must
    // hold at least one slot, since the first is read without a check.
    const pickList = slotsOn(dayOf(now), tariff, side)
    const isOctopus = providerOf(tariff, side)?.apiType === 'OCTOPUS'
    return {
      currency: tariff.currencyCode,
      fixedPriceFlag: pickList.length === 1 ? 1 : 0,
      fixedPrice: pickList[0]!.value,
      eleSource: sourceOf(tariff, side),
      pickList,
      ...(sourceOf(tariff, side) && {
        currencyList: ['EUR', 'GBP'].map((code) => ({ code, currencyCodeShow: code })),
      }),
      ...(isOctopus && { octopusTariff: meterPoint }),
    }
  },
} satisfies Answers
