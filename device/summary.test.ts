/*
 * Checks the short text that a closed section shows for its rows. Each case builds a section over
 * the same four registers, opens a device on a channel that can only read, and compares the
 * summary before and after the first read. The registers are chosen so that one set of values
 * serves numbers, choices, a time and a switch that is off.
 */
import { expect, test } from 'vitest'
import { setWords } from '../base/words.ts'
import type { Channel } from './channels.ts'
import { openDevice } from './device.ts'
import { assumed, choice, is, measured, number, section, time, together, type Section } from './rows.ts'
import { summaryOf } from './summary.ts'

/**
 * A time has its hour in the low byte and its minutes in the high one: 0x1e06 is 06:30. Register 4
 * is 0 for the switch that is off.
 */
const words = new Map([
  [1, 160],
  [2, 60],
  [3, 0x1e06],
  [4, 0],
])
const channel = { read: async () => words } as unknown as Channel
const mode = choice('Mode', 1, { '=Self-use': 160, '=Backup': 161 })
const soc = number('Soc', 2, '10 ~ 100 %')

// Register 1 holds 160, so a row that needs 161 there is hidden and doesn't count. Two visible
// rows without the section's name give no text.
test.each<[string, Section, string]>([
  ['its only row', section('Battery', [soc]), '60 %'],
  ['a time', section('Start', [time('Begin', 3)]), '06:30'],
  ['the row that bears its name', section('Mode', [mode, soc]), 'Self-use'],
  ['a choice among figures', section('Battery', [measured('A', choice('Most', 2, { '=60': 60 }))]), '60 A'],
  ['the only row that shows', section('Battery', [soc, number('More', 2, '0 ~ 9 %', is(1, 161))]), '60 %'],
  ['several values', section('Battery', [mode, soc]), ''],
  ['what is saved as one', section('Charge', [together('', [soc, time('Begin', 3)])]), '60 % / 06:30'],
  ['two of a kind', section('Charge', [together('', [soc, number('More', 2, '0 ~ 99 A')])]), 'SOC 60 % / More 60 A'],
  ['a switch that is off', section('Mode', [together('', [soc, choice('Mode', 4, { '=Off': 0 })])]), 'Off'],
  ['a switch that is on', section('Mode', [together('', [soc, mode])]), '60 %'],
  [
    'what its section makes of it',
    { ...section('Battery', [mode, soc]), summary: (at) => `=${at(2)}-${at(1)}` },
    '60-160',
  ],
  ['a register that nobody knows', section('Battery', [assumed(soc)]), ''],
])('a closed section says what is set: %s', async (_, one, said) => {
  // SOC differs from its key Soc, so the expected text shows that labels are looked up.
  setWords({
    Battery: 'Battery',
    Start: 'Start',
    Begin: 'Begin',
    Mode: 'Mode',
    Soc: 'SOC',
    More: 'More',
    Charge: 'Charge',
  })
  const device = openDevice(channel)
  // Before the first read no register is known, so every case has to stay empty.
  expect(summaryOf(one, device)).toBe('')
  await device.read()
  expect(summaryOf(one, device)).toBe(said)
})
