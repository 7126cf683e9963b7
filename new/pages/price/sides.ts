import { isSame } from '../../../base/deep.ts'
import type { DatePrices, EpriceSetting, TimePrice } from './requests.ts'

/** A stretch of the year with its prices, on weekdays and on weekends. */
export interface DateWeek extends Partial<DatePrices> {
  dateStart: string
  dateEnd: string
  week: TimePrice[][]
}

/** What a kWh costs, or brings: both are edited alike. */
export interface Side {
  /** 1 a provider, 2 set by hand. */
  source: number
  /** 1 always the same, 2 by time, 3 by time and weekend. */
  kind: number
  price: number | string
  dates: DateWeek[]
  apiType?: string
  accessWay?: number
  [field: string]: unknown
}

export type SideName = 'export' | 'import'

export interface PriceDraft {
  /** As it came. */
  record: EpriceSetting
  currencyCode: string
  export: Side
  import: Side
}

const fields = {
  export: {
    source: 'priceOutType',
    kind: 'outElecSetType',
    price: 'defaultOutPrice',
    dates: 'outPrice',
    weekends: 'outPriceWeekend',
    tariff: 'exportTariff',
    fees: ['serviceFee'],
  },
  import: {
    source: 'priceInType',
    kind: 'elecSetType',
    price: 'defaultInPrice',
    dates: 'inPrice',
    weekends: 'inPriceWeekend',
    tariff: 'importTariff',
    fees: ['distributionFees', 'chargeRate'],
  },
}

export const wholeDay = (): TimePrice[] => [{ timeStart: '00:00', timeEnd: '24:00', price: '' }]
/** A missing price becomes an empty text, which the user must fill in. */
const timesOf = (data?: TimePrice[] | null) => data?.map((time) => ({ ...time, price: time.price ?? '' })) ?? wholeDay()
const wholeYear = (): DateWeek[] => [{ dateStart: '01/01', dateEnd: '12/31', week: [wholeDay(), wholeDay()] }]

/** Before import and export had prices of their own, the source could be above 2. */
export const isOlder = ({ priceInType }: EpriceSetting) => Number(priceInType) > 2

function sideOf(record: EpriceSetting, name: SideName): Side {
  const { source, kind, price, dates, weekends, tariff, fees } = fields[name]
  const weekdays = (record[dates] as DatePrices[]) || []
  const fixed = record[price]
  return {
    source: Number(record[source]) === 1 ? 1 : 2,
    kind: Number(record[kind]) || 1,
    price: typeof fixed === 'number' ? fixed.toFixed(5) : String(fixed ?? ''),
    dates: weekdays.length
      ? weekdays.map((date, n) => {
          // Weekends that had no prices of their own begin with those of the weekdays.
          const weekend = Number(record[kind]) === 3 ? (record[weekends] as DatePrices[])?.[n]?.data : date.data
          return { ...date, week: [timesOf(date.data), timesOf(weekend)] }
        })
      : wholeYear(),
    ...(record[tariff] as object),
    enableTaxes: (record[tariff] as Side | null)?.enableTaxes ?? true,
    ...Object.fromEntries(fees.map((fee) => [fee, record[fee]])),
  }
}

export const draftOf = (record: EpriceSetting): PriceDraft => ({
  record,
  currencyCode: record.currencyCode ?? '',
  export: sideOf(record, 'export'),
  import: sideOf(record, 'import'),
})

/** What is edited: prices in the older form are set up anew. */
export function editedOf(draft: PriceDraft): PriceDraft {
  if (!isOlder(draft.record)) return draft
  const anew = (side: Side): Side => ({ ...side, dates: wholeYear() })
  return { ...draft, export: anew(draft.export), import: anew(draft.import) }
}

/** The message for the first value that a provider still needs. */
export function lackOf({ apiType, accessWay, accountNumber, apiKey, product, priceArea }: Side) {
  if (!apiType) return 'ePrice.electricityPriceProviderEmptyTip'
  if (apiType === 'TIBBER') return apiKey ? '' : 'ePrice.accessTokenEmptyTip'
  if (apiType !== 'OCTOPUS') return priceArea ? '' : 'ePrice.areaEmptyTip'
  if (!accessWay) return 'ePrice.accessWayEmptyTip'
  if (accessWay === 1) return accountNumber && apiKey ? '' : 'ePrice.accountNumberEmptyTip'
  return product && priceArea ? '' : 'ePrice.productEmptyTip'
}

/** Which of its values each provider wants. */
export const valuesOf = ({ apiType, accessWay }: Side, name: SideName) => {
  if (apiType === 'TIBBER') return ['apiKey', 'enableTaxes']
  if (apiType === 'OCTOPUS' && !accessWay) return ['accessWay']
  if (apiType === 'OCTOPUS')
    return ['accessWay', ...(accessWay === 1 ? ['accountNumber', 'apiKey'] : ['product', 'priceArea'])]
  return ['priceArea', ...(apiType === 'REDELECTRICITY' ? [] : fields[name].fees)]
}

function recordOf(before: EpriceSetting, side: Side, name: SideName) {
  const { source, kind, price, dates, weekends, tariff, fees } = fields[name]
  const record: Record<string, unknown> = { [source]: side.source, [kind]: side.kind }
  if (side.price !== '') record[price] = Number(side.price)
  // Without this field the cloud would keep the old price.
  else if (before[price] != null) record[price] = ''
  if (isOlder(before)) record[dates] = []
  else if (isSame(side, sideOf(before, name))) return record
  if (side.source === 1) {
    const values = Object.fromEntries(valuesOf(side, name).map((key) => [key, side[key]]))
    if (!['OCTOPUS', 'TIBBER'].includes(side.apiType!))
      for (const fee of fees) {
        record[fee] = values[fee]
        delete values[fee]
      }
    record[tariff] = { apiType: side.apiType, ...values }
  } else if (side.kind > 1) {
    const list = (n: 0 | 1) => side.dates.map((one) => ({ ...one, data: one.week[n]! }))
    record[dates] = list(0)
    if (side.kind === 3) record[weekends] = list(1)
  }
  return record
}

/** Values that weren't edited are sent back unchanged. */
export const settingOf = (draft: PriceDraft): EpriceSetting => ({
  ...draft.record,
  currencyCode: draft.currencyCode,
  ...recordOf(draft.record, draft.export, 'export'),
  ...recordOf(draft.record, draft.import, 'import'),
})
