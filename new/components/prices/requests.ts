import type { How } from '../../../base/page.ts'
import { post } from '../../shell/calls.ts'

/** A price that holds from `startTime` on. */
export interface TimePrice {
  startTime: string
  value: number
}

export interface DayPrices {
  currency: string
  /** 1 when the price is the same all day long. */
  fixedPriceFlag: number | boolean
  fixedPrice: number
  /** The provider; nothing when the prices were set by hand. */
  eleSource?: string
  pickList: TimePrice[]
  /** What a provider can charge in; nothing where the prices were set by hand. */
  currencyList?: { code: string; currencyCodeShow: string }[]
  /** The meter points to which a tariff of Octopus belongs. */
  octopusTariff?: { tariffCode: string; mpan: string; sn: string }
}

export interface PriceQuestion {
  /** 1 import, 2 export. */
  priceType: 1 | 2
  /** 1 for a threshold, 2 for the dearest or cheapest hours of a period. */
  priceTriggerType?: number
  priceThreshold?: number
  comparisonSymbol?: 'gt' | 'lt'
  hour?: number
  startTime?: string
  endTime?: string
}

const getPriceList = post<DayPrices>('/helvan/v1/elecPrice/priceList', { page: ['siteId'] })
const usual = { priceTriggerType: 1, priceThreshold: 0, comparisonSymbol: 'gt', hour: 2, startTime: '', endTime: '' }

/** Today's prices for buying or selling. */
export const getElecPriceList = (asked: PriceQuestion, how?: How) =>
  getPriceList({ ...usual, date: 'today', ...asked }, how)
