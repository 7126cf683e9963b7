/*
 * Checks how a program's data become texts, watts and form fields, and how a site that takes part
 * is told from others. No words are set here, so expected texts are the keys themselves.
 */
import { expect, test } from 'vitest'
import { settled, type TextItem } from '../../../components/form.ts'
import { endOf } from './events.ts'
import { buildProgramFormColumns, joinedValues, formatParticipation, scaleByThousand } from './programs.ts'

test('months of a program are numbers, or the whole year', () => {
  const first = (count: number) => Array.from({ length: count }, (_, n) => n + 1)
  const said = [[], [6, 7, 8], first(11), first(12)].map(formatParticipation)
  expect(said).toEqual(['', 'vpp.month6,7,8', 'vpp.month1,2,3,4,5,6,7,8,9,10,11', 'vpp.yearRound'])
})

test('kW become W, and what is no number nothing', () => {
  // `parseFloat` reads a leading number, so '4.35 kW' gives 4350, while 'x5' gives 0.
  const given = [5.5, '5.5', '4.35 kW', 1.001, '', 'x5', null, undefined]
  expect(given.map((value) => scaleByThousand(value))).toEqual([5500, 5500, 4350, 1001, 0, 0, 0, 0])
})

test('a program asks for texts, numbers, and yes or no', () => {
  const field = (type: string) => ({ name: type, label: `A ${type}`, type, hint: '' })
  const { columns, data } = buildProgramFormColumns({
    enrollmentsForm: ['string', 'number', 'boolean', 'map'].map(field),
  })
  expect(columns.map(({ type }) => type)).toEqual([undefined, 'number', 'switch', undefined])
  // '007' stays a text so that its zeros survive; '12.' loses nothing as the number 12.
  expect(['007', '12.'].map((value) => settled(columns[1] as TextItem, value))).toEqual(['007', 12])
  // The unknown type 'map' gets a plain field but no first value.
  expect(data).toEqual({ string: '', number: null, boolean: false })
  expect(buildProgramFormColumns({ enrollmentsForm: null })).toEqual({ columns: [], data: {} })
})

test('a site takes part once its program says when it changed, be it never', () => {
  // The key decides, not its value: null counts, a missing `updatedAt` doesn't.
  const states = [{ id: 1, updatedAt: null }, { id: 1 }, null].map((program) => joinedValues(program).state)
  expect(states).toEqual(['flipEnergy.Active', '', ''])
  expect(endOf({ eventId: 1, eventStatus: 'RUNNING' })).toBeUndefined()
})
