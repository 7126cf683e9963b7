/*
 * Builds the form for one side of a site's prices, import or export. The side's source decides
 * between two shapes: fields for a provider, or a price set by hand. For a provider, all possible
 * fields are made first, and valuesOf then picks those that this provider wants, in its order.
 * Lists of providers, products and areas come from the offers, which are asked for when a picker
 * opens.
 */
import type { Component } from 'vue'
import { CircleUserRound, ClipboardPaste, Globe, KeyRound, LogIn } from '@lucide/vue'
import type { Loaded } from '../../../base/page.ts'
import { t } from '../../../base/words.ts'
import { decimals, type SchemaFormItem } from '../../../components/form.ts'
import { counted, type Named, named, type OptionItem } from '../../../components/names.ts'
import type { Offers, Provider } from './requests.ts'
import { type Side, type SideName, valuesOf } from './sides.ts'

/**
 * The order is that of the kinds 1, 2 and 3 in Side.
 */
export const priceTypes = counted('ePrice.fixedFee', 'ePrice.timeFee', 'ePrice.timeFeeWeek')

/** All currencies. */
const codes = `
  AED AFN ALL AMD AOA ARS AUD AWG AZN BAM BBD BDT BGN BHD BIF BMD BND BOB BRL BSD BTN BWP BYN BZD CAD CDF CHF CLP CNY
  COP CRC CUP CVE CZK DJF DKK DOP DZD EGP ERN ETB EUR FJD FKP GBP GEL GHS GIP GMD GNF GTQ GYD HKD HNL HTG HUF IDR ILS
  INR IQD IRR ISK JMD JOD JPY KES KGS KHR KMF KPW KRW KWD KYD KZT LAK LBP LKR LRD LSL LYD MAD MDL MGA MKD MMK MNT MOP
  MRU MUR MVR MWK MXN MYR MZN NAD NGN NIO NOK NPR NZD OMR PAB PEN PGK PHP PKR PLN PYG QAR RON RSD RUB RWF SAR SBD SCR
  SDG SEK SGD SHP SLE SOS SRD SSP STN SVC SYP SZL THB TJS TMT TND TOP TRY TTD TWD TZS UAH UGX USD UYU UZS VES VND VUV
  WST XAF XCD XCG XOF XPF YER ZAR ZMW ZWG
`
/**
 * Without trim, the line breaks at both ends would give an empty code first and last.
 */
const every = codes
  .trim()
  .split(/\s+/)
  .map((value) => ({ value, label: value }))
/**
 * Used with both signs as the bounds of a price set by hand, so negative prices are within the
 * range.
 */
const most = 999_999_999

/** What question marks explain at length. Steps are numbered under each heading, and have a picture. */
export interface Help extends Named {
  texts: string[]
  /**
   * Each group is a tuple: its heading first, then any number of pairs of picture and text.
   */
  steps?: [heading: string, ...steps: [picture: Component, text: string][]][]
}

/**
 * Opened from the access way with a key, and split in two groups: finding the account and finding
 * the key.
 */
const octopus: Help = {
  label: 'API key',
  texts: ['ePrice.octopusDescribe'],
  steps: [
    [
      'ePrice.octopusDescribeAccountTitle',
      [LogIn, 'ePrice.octopusAccountStep1'],
      [CircleUserRound, 'ePrice.octopusAccountStep2'],
    ],
    ['ePrice.octopusDescribeKeyTitle', [LogIn, 'ePrice.octopusKeyStep1'], [KeyRound, 'ePrice.octopusKeyStep2']],
  ],
}
const tibber: Help = {
  label: 'Access token',
  texts: ['ePrice.tibberDescribe'],
  steps: [
    [
      'ePrice.tibberDescribeTitle',
      [Globe, 'ePrice.tibberStep1'],
      [LogIn, 'ePrice.tibberStep2'],
      [KeyRound, 'ePrice.tibberStep3'],
      [ClipboardPaste, 'ePrice.tibberStep4'],
    ],
  ],
}
/**
 * From 'ePrice.handingFee' come the texts 'ePrice.handingFeeDescribe1' to
 * 'ePrice.handingFeeDescribe3', so the catalogs need all three for each name used here.
 */
const inParts = (name: string) => ({ name, texts: [1, 2, 3].map((n) => `${name}Describe${n}`) })

/** All fields that a provider can ask for. Its own options open once they are known. */
function provided(
  provider: Provider | undefined,
  currency: string,
  explain: (help: Help) => unknown,
  known: () => Promise<boolean>,
) {
  // With EUR the label ends in '(EUR/kWh)'. With no currency the && gives an empty text, which
  // avoids brackets with nothing before the slash.
  const perKwh = (name: string) => ({ label: `${t(name)}${currency && `(${currency}/kWh)`}` })
  const fee = { type: 'number', clean: decimals(5), placeholder: t('ePrice.placeholder') } as const
  // Its key is called an access token and carries its help right there; for other providers the
  // field is a plain API key without help.
  const isTibber = provider?.apiType === 'TIBBER'
  const items: SchemaFormItem[] = [
    {
      key: 'accessWay',
      name: 'ePrice.accessMethods',
      type: 'radio',
      options: [
        { value: 1, label: 'API Key', tip: () => explain(octopus) },
        { value: 2, name: 'ePrice.selectTariff' },
      ],
    },
    { key: 'accountNumber', name: 'ePrice.accountNumber' },
    {
      key: 'apiKey',
      type: 'password',
      // Copied keys bring blanks along, and nobody sees them behind dots.
      formatter: (text) => text.replace(/\s/g, ''),
      ...(isTibber ? { label: 'Access token', tip: () => explain(tibber) } : { label: 'API Key' }),
    },
    { key: 'enableTaxes', label: 'Taxes&markup(Taxes,fees,levies and purchase costs)', type: 'switch' },
    { key: 'product', name: 'ePrice.product', type: 'picker', before: known, options: provider?.productList ?? [] },
    { key: 'priceArea', name: 'ePrice.area', type: 'picker', before: known, options: provider?.areaList ?? [] },
    { key: 'serviceFee', ...perKwh('ePrice.taxRate'), ...fee, tip: () => explain(inParts('ePrice.handingFee')) },
    { key: 'taxes', label: 'Taxes&markup', tip: () => explain(inParts('ePrice.taxes&markup')) },
    { key: 'distributionFees', ...perKwh('ePrice.block6'), ...fee },
    { key: 'chargeRate', label: `${t('ePrice.block7')}(%)`, ...fee },
  ]
  // Keyed by name so that columnsOf can pick fields in any order. Each key that valuesOf can
  // return needs an entry here, as the picking asserts with `!` and a missing one would put
  // undefined into the form.
  return Object.fromEntries(items.map((item) => [item.key, item]))
}

/** The form for one side of the prices. */
export function columnsOf(
  name: SideName,
  side: Side & { currencyCode: string },
  { currencies, offers }: { currencies?: OptionItem[]; offers: Loaded<Offers> },
  explain: (help: Help) => unknown,
): SchemaFormItem[] {
  const currency = side.currencyCode
  const source: SchemaFormItem = {
    key: 'source',
    name: 'intelligent.elecSource',
    type: 'radio',
    options: named([2, 'ePrice.custom'], [1, 'ePrice.automatic']),
  }
  // An absent or empty list of currencies falls back to all codes.
  const money: SchemaFormItem = {
    key: 'currencyCode',
    name: 'ePrice.currency',
    type: 'picker',
    options: currencies?.length ? currencies : every,
    search: t('baseSearch.search'),
  }
  if (side.source === 1) {
    const providers = offers.value?.apiList ?? []
    // Undefined until the offers are there and a provider is chosen; the pickers for product and
    // area then have empty lists.
    const provider = providers.find(({ apiType }) => apiType === side.apiType)
    // Only undefined counts as unknown. An answer of null passes as known and simply leaves the
    // lists empty.
    const known = async () => (await offers.need()) !== undefined
    const fields = provided(provider, currency, explain, known)
    // valuesOf doesn't know 'taxes', a heading with help that is put in before the distribution
    // fees. For the import side with DAYAHEAD the order is source, apiType, currencyCode,
    // priceArea, taxes, distributionFees, chargeRate. Without a provider the form ends at the
    // currency.
    return [
      source,
      {
        key: 'apiType',
        name: 'ePrice.electricityProvider',
        type: 'picker',
        before: known,
        options: providers.map(({ apiType: value, apiName: label, logoUrl: picture }) => ({
          value,
          label,
          picture,
        })),
      },
      money,
      ...(side.apiType ? valuesOf(side, name) : []).flatMap((key) =>
        (key === 'distributionFees' ? ['taxes', key] : [key]).map((one) => fields[one]!),
      ),
    ]
  }
  // Kinds 2 and 3 keep their prices in the side's dates, which are not part of this form.
  return [
    source,
    { key: 'kind', name: 'ePrice.typeTitle', type: 'picker', options: priceTypes },
    money,
    {
      key: 'price',
      name: 'ePrice.fixedFee',
      type: 'number',
      unit: `${currency}/kWh`,
      clean: decimals(5),
      clamp: [-most, most],
      // Five decimals, as in the draft: 0.2 reads '0.20000' in both, so formatting alone doesn't
      // make an untouched side look edited.
      formatter: (text) => Number(text).toFixed(5),
      when: ({ kind }: Side) => kind === 1,
    },
  ]
}
