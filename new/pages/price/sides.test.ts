/*
 * Checks how a price record becomes a draft for editing and goes back to the cloud. Most cases
 * start with draftOf, change one side by spreading over it, and look at what settingOf would send.
 * The last cases ask lackOf alone which value is still missing.
 */
import { expect, test } from 'vitest'
import type { EpriceSetting } from './requests.ts'
import { draftOf, editedOf, lackOf, settingOf } from './sides.ts'

const slot = (timeStart: string, timeEnd: string, price: number) => ({ timeStart, timeEnd, price })
/**
 * One stretch that covers the whole year, so the slots alone make the difference.
 */
const dates = (...data: ReturnType<typeof slot>[]) => [{ dateStart: '01/01', dateEnd: '12/31', data }]

test('what nobody edits goes back as it came, fields that the page does not know included', () => {
  const record: EpriceSetting = {
    siteId: '1',
    nation: 'DE',
    currencyCode: 'EUR',
    priceInType: 2,
    elecSetType: 3,
    inPrice: dates(slot('00:00', '24:00', 0.3)),
    inPriceWeekend: dates(slot('00:00', '24:00', 0.2)),
    priceOutType: 1,
    outElecSetType: 1,
    exportTariff: { apiType: 'OCTOPUS', accessWay: 2, product: 'Flux', priceArea: 'London' },
    defaultInPrice: 0.2,
  }
  // The number 0.2 becomes the text '0.20000' in the draft, and Number turns it back into 0.2 on
  // the way out, so the record matches again.
  const draft = draftOf(record)
  expect(draft.import.price).toBe('0.20000')
  expect(settingOf(draft)).toMatchObject(record)
  // What somebody takes out doesn't come back with the rest.
  expect(settingOf({ ...draft, import: { ...draft.import, price: '' } }).defaultInPrice).toBe('')
})

test('a provider gets only the values that it asks for', () => {
  const draft = draftOf({})
  // An empty record falls back to prices set by hand and to kind 1, one fixed price.
  expect([draft.import.source, draft.import.kind]).toEqual([2, 1])
  const key = { source: 1, apiType: 'OCTOPUS', accessWay: 1, accountNumber: 'A-1', apiKey: 'sk' }
  // The added values make the side differ from what came, so the tariff is built anew and not left
  // out as unedited.
  const sent = (values: object) => settingOf({ ...draft, import: { ...draft.import, ...key, ...values } })
  expect(sent({}).importTariff).toEqual({ apiType: 'OCTOPUS', accessWay: 1, accountNumber: 'A-1', apiKey: 'sk' })
  // The account number and the key are still in the side here, but access way 2 doesn't ask for
  // them.
  expect(sent({ accessWay: 2, product: 'Flux', priceArea: 'London' }).importTariff).toEqual({
    apiType: 'OCTOPUS',
    accessWay: 2,
    product: 'Flux',
    priceArea: 'London',
  })
  // Fees of such a provider move out of the tariff to the top level of the setting.
  const area = sent({ apiType: 'DAYAHEAD', priceArea: 'AT', distributionFees: 0.05, chargeRate: 19 })
  expect(area).toMatchObject({
    importTariff: { apiType: 'DAYAHEAD', priceArea: 'AT' },
    distributionFees: 0.05,
    chargeRate: 19,
  })
})

test('prices in an older form are shown until somebody edits them, which sets them up anew', () => {
  // Type 3 is above 2 and marks the older form, though the side still reads as source 2. No kind
  // is given, so the weekend copies the 0.3 of the weekdays.
  const old = draftOf({ priceInType: 3, inPrice: dates(slot('00:00', '24:00', 0.3)) })
  expect(old.import).toMatchObject({ source: 2, dates: [{ week: [[{ price: 0.3 }], [{ price: 0.3 }]] }] })
  const anew = editedOf(old)
  expect(anew.import.dates).toMatchObject([{ week: [[{ price: '' }], [{ price: '' }]] }])
  // Both lists are emptied, even that of the export, which had no prices. Kind is still 1, so no
  // new dates follow.
  expect(settingOf(anew)).toMatchObject({ priceInType: 2, inPrice: [], outPrice: [] })
})

// Each row stops at the first gap: TIBBER with an area still lacks its token, as the area isn't
// looked at.
test.each([
  [{}, 'ePrice.electricityPriceProviderEmptyTip'],
  [{ apiType: 'OCTOPUS' }, 'ePrice.accessWayEmptyTip'],
  [{ apiType: 'OCTOPUS', accessWay: 1, accountNumber: 'A-1' }, 'ePrice.accountNumberEmptyTip'],
  [{ apiType: 'OCTOPUS', accessWay: 2, priceArea: 'London' }, 'ePrice.productEmptyTip'],
  [{ apiType: 'TIBBER', priceArea: 'AT' }, 'ePrice.accessTokenEmptyTip'],
  [{ apiType: 'REDELECTRICITY' }, 'ePrice.areaEmptyTip'],
  [{ apiType: 'DAYAHEAD', priceArea: 'AT' }, ''],
])('%j lacks %s', (values, lack) => expect(lackOf({ ...draftOf({}).import, ...values })).toBe(lack))
