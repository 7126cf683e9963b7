/*
 * Checks which languages an edition offers, and that English is spoken where the asked one isn't
 * among them.
 */
import { expect, test } from 'vitest'
import { language, languages } from './editions.ts'

// The last row holds a name that plain objects inherit: it has to count as an unknown edition,
// which offers every language.
test.each([
  ['vexara', 'it_IT', 'it_IT'],
  ['gerrowin', 'it_IT', 'en_US'],
  ['dolvaro', 'en_US', 'en_US'],
  ['vexara', 'th_TH', 'en_US'],
  ['vexara', null, 'en_US'],
  ['constructor', 'it_IT', 'it_IT'],
])('in the edition %s, %s gives %s', (odm, asked, spoken) => {
  expect(language(odm, asked)).toBe(spoken)
})

test('an edition has languages of its own, in its own order', () => {
  expect(languages('gerrowin')[0]).toEqual({ code: 'de_DE', text: 'Deutsch' })
  expect([languages('hasperin').length, languages('unheard').length]).toEqual([12, 13])
})
