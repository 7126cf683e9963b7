/*
 * Works out what a kWh costs and earns at a given hour, and keeps the tariff of each site within
 * its world. pricesOn turns a tariff and a day into a function of the hour, and slotsOn samples
 * that function to get stretches of equal price. Provider prices come from a generated curve,
 * manual ones from the saved time slots. Tariffs must be replaced as whole objects, because
 * energyOf in sites.ts caches by the object itself.
 */
import type { World } from '../types.ts'
import { chance, drift } from './chance.ts'
import { clockText, dayOfYear, isWeekend, readClock } from './days.ts'

interface Slot {
  timeStart: string
  timeEnd: string
  price: number
}

interface Stretch {
  dateStart: string
  dateEnd: string
  data: Slot[]
}

/** The prices of a site for buying and selling, as the price page saves them. */
export interface Tariff {
  siteId?: string
  currencyCode: string
  earningsShow: string
  /** 1: from a provider, 2: set by hand. */
  priceInType: number
  priceOutType: number
  /** 1: always the same, 2: by time, 3: by time, with others at weekends. */
  elecSetType: number
  outElecSetType: number
  defaultInPrice?: number
  defaultOutPrice?: number
  inPrice?: Stretch[]
  outPrice?: Stretch[]
  inPriceWeekend?: Stretch[]
  outPriceWeekend?: Stretch[]
  importTariff?: { apiType?: string }
  exportTariff?: { apiType?: string }
  serviceFee?: number
  distributionFees?: number
  chargeRate?: number
}

const slot = (timeStart: string, timeEnd: string, price: number): Slot => ({ timeStart, timeEnd, price })

/** The prices until the user changes them. */
export const usualTariff: Tariff = {
  siteId: '100001',
  currencyCode: 'EUR',
  earningsShow: '€',
  priceInType: 2,
  priceOutType: 2,
  elecSetType: 2,
  outElecSetType: 1,
  defaultOutPrice: 0.082,
  inPrice: [
    {
      dateStart: '01/01',
      dateEnd: '12/31',
      data: [
        slot('00:00', '06:00', 0.22),
        slot('06:00', '17:00', 0.31),
        slot('17:00', '21:00', 0.39),
        slot('21:00', '24:00', 0.31),
      ],
    },
  ],
}

/**
 * Stored when setTariff gets no tariff. With neither types nor slots, byHand finds nothing, so
 * buying and selling are both 0.
 */
const none = { currencyCode: '', earningsShow: '' } as Tariff

const changed = (world: World) => world.keep('tariffs', () => new Map<number, Tariff>())
/**
 * A site without an entry gets the one shared usualTariff object, so altering the result in place
 * would change it for other sites too.
 */
export const tariffOf = (world: World, site: number) => changed(world).get(site) ?? usualTariff
export const setTariff = (world: World, site: number, tariff = none) => void changed(world).set(site, tariff)

export const currencyOf = ({ currencyCode, earningsShow }: Tariff) => ({ currencyCode, currencySymbol: earningsShow })

export type Prices = (hour: number) => { buying: number; selling: number }

/** A provider's price for a kWh: low at night and at noon, high in the evening. */
function market(day: number) {
  const hill = (hour: number, top: number, width: number) => Math.exp(-(((hour - top) / width) ** 2))
  const sunny = drift(77, day / 3)
  const rows = Array.from({ length: 24 }, (_, hour) => {
    // With sunny at 1, hour 13 comes to about 0.13 - 0.2 = -0.07 before the chance term, so prices
    // can fall below zero.
    const price = 0.13 + 0.07 * hill(hour, 8, 2) + 0.26 * hill(hour, 19, 2.2) - 0.2 * sunny * hill(hour, 13, 3)
    return Math.round((price + 0.02 * chance(78, day * 24 + hour)) * 10_000) / 10_000
  })
  return (hour: number) => rows[Math.min(23, Math.floor(hour))]!
}

function byHand(day: number, type: number, fixed = 0, weekdays: Stretch[] = [], weekends: Stretch[] = []) {
  if (type === 1) return () => fixed
  const date = dayOfYear(day)
  const list = type === 3 && isWeekend(day) ? weekends : weekdays
  // Dates are compared as month/day text, which sorts by time because of the leading zeros; both
  // ends count.
  const slots = list.find(({ dateStart, dateEnd }) => dateStart <= date && date <= dateEnd)?.data ?? []
  const ends = slots.map(({ timeEnd, price }) => [readClock(timeEnd), Number(price)] as const)
  // Start times are not looked at, so slots must be in ascending order. With the usual tariff,
  // 17:00 is no longer below 17, so the slot ending at 21 gives 0.39. After the last end, or
  // without a stretch for the date, the price is 0.
  return (hour: number) => ends.find(([end]) => hour < end)?.[1] ?? 0
}

/** The prices of a day, including surcharges on those of a provider. */
export function pricesOn(day: number, tariff: Tariff): Prices {
  const asked = market(day)
  const { serviceFee = 0, distributionFees = 0, chargeRate = 0 } = tariff
  // The fee per kWh is added before the percentage: 0.20 + 0.05 with a chargeRate of 20 gives
  // 0.30.
  const buying =
    tariff.priceInType === 1
      ? (hour: number) => (asked(hour) + Number(distributionFees)) * (1 + Number(chargeRate) / 100)
      : byHand(day, tariff.elecSetType, tariff.defaultInPrice, tariff.inPrice, tariff.inPriceWeekend)
  const selling =
    tariff.priceOutType === 1
      ? (hour: number) => asked(hour) - Number(serviceFee)
      : byHand(day, tariff.outElecSetType, tariff.defaultOutPrice, tariff.outPrice, tariff.outPriceWeekend)
  return (hour) => ({ buying: buying(hour), selling: selling(hour) })
}

/** The prices of a day, each with its times. */
export function slotsOn(day: number, tariff: Tariff, side: 'buying' | 'selling') {
  const at = pricesOn(day, tariff)
  const found: { startTime: string; endTime: string; value: number }[] = []
  // Samples every five minutes and lengthens the last slot while the rounded value stays the same;
  // a price that changes at 06:02 therefore shows from 06:05.
  for (let minute = 0; minute < 1440; minute += 5) {
    const value = Math.round(at(minute / 60)[side] * 100_000) / 100_000
    const endTime = clockText((minute + 5) / 60)
    if (found.at(-1)?.value === value) found.at(-1)!.endTime = endTime
    else found.push({ startTime: clockText(minute / 60), endTime, value })
  }
  return found
}
