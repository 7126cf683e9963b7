import { expect, test } from 'vitest'
import type { Texts } from '../../base/words.ts'
import { faults } from './check.ts'

const catalogs = import.meta.glob<Texts>('./*.json', { eager: true, import: 'default' })
const english = catalogs['./en.json']!

test.each(Object.keys(catalogs))('%s can be shown, and says what English does', (file) => {
  // In English, nothing stands in place of a missing RMA number.
  const meant = file === './en.json' ? ['afterSale.none is empty'] : []
  expect(faults(catalogs[file]!, english)).toEqual(meant)
})

test('what a translation can get wrong is told', () => {
  const model = { sure: 'Confirm', unit: { day: 'Day' }, hcSec: { pvToast: 'Since {time}' }, nmiHint: 'a@b.c' }
  const told = (change: Texts) => faults({ ...model, ...change }, model)
  expect(told({ sure: "a{'@'}b.c", nmiHint: 'Écrivez à a@b.c', 'V6.5': '' })).toEqual([])
  expect(told({ unit: { days: 'Jours' } })).toEqual(['unit.days is not in English', 'unit.day is missing'])
  const { sure, ...others } = model
  expect(faults({ ...others, sure }, model)).toEqual(['its keys have another order than in English'])
  expect(told({ sure: ' ' })).toEqual(['sure is empty'])
  expect(told({ hcSec: { pvToast: 'Depuis {temps}' } })).toEqual(['hcSec.pvToast takes "temps", pages pass "time"'])
  expect(told({ sure: 'Потужність кBт' })).toEqual(['sure mixes scripts in a word'])
  expect(faults({ code: 'Нужно 16 букв' }, { code: 'It takes 6 letters' })).toEqual(['code lacks a number'])
  for (const sure of ['a@b.c', 'un | deux', "{'@'", '{ oui }'])
    expect(told({ sure })).toEqual(['sure breaks the message format'])
})
