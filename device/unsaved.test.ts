/*
 * Checks what counts as an unsaved change: typed drafts, choices without a Save, edited lists and
 * the text fields of a form. Each test opens its own device and reads the three registers, then
 * sets drafts or changes the image directly, as a later read or write would. The same questions
 * are asked again after each step, because the answer depends on the draft, on what the device
 * holds and on what is being saved.
 */
import { expect, test } from 'vitest'
import { setWords } from '../base/words.ts'
import type { Channel } from './channels.ts'
import { openDevice } from './device.ts'
import { choice, custom, is, list, number, section, unsaved, type TextField } from './rows.ts'
import { inTurn } from './slots.ts'
import { changesIn, unsavedIn } from './unsaved.ts'
import { notSaved } from './values.ts'

const words = new Map([
  [1, 160],
  [2, 60],
  [3, 0x1e06],
])
const channel = { read: async () => words } as unknown as Channel
const mode = choice('Mode', 1, { '=Self-use': 160, '=Backup': 161 })
const soc = number('Soc', 2, '10 ~ 100 %')

test('what was chosen and put back, or is being saved, is no change; what is typed after that is one', async () => {
  const device = openDevice(channel)
  await device.read()
  const unsaved = () => unsavedIn([section('Battery', [mode, soc])], device)
  // Register 2 already holds 60, so the typed text is no change, and only the mode is told.
  device.drafts.set(mode, 161).set(soc, '60')
  expect(unsaved()).toEqual(['Mode'])
  device.drafts.set(mode, 160)
  expect(unsaved()).toEqual([])
  device.drafts.set(mode, 161)
  // The promise never settles, so the save stays under way for the rest of the test.
  void device.submit(mode, () => new Promise(() => {}), [[mode, 161]])
  expect(unsaved()).toEqual([])
  // The device still holds 160, but 161 is on its way to it, so going back to 160 is a change
  // again.
  device.drafts.set(mode, 160)
  expect(unsaved()).toEqual(['Mode'])
})

test('a choice without a Save is no setting before the device has it', async () => {
  const device = openDevice(channel)
  await device.read()
  const row = choice('Mode', 1, { '=Self-use': 160, '=Schedule': unsaved(162) })
  device.image.choose(row.place, 162)
  expect(unsavedIn([row], device)).toEqual(['Mode'])
  // A row below it brings the device there.
  const below = number('Limit', 1, '1 ~ 200 W')
  // This row writes the same register, so its save of 162 covers the open choice too.
  void device.submit(below, () => new Promise(() => {}), [[below, 162]])
  expect(unsavedIn([row], device)).toEqual([])
  // The save above never ends by itself. It is taken away here, so that only what the device holds
  // can settle the choice.
  device.saving.clear()
  device.image.accept([{ reg: 1, val: 162 }])
  expect(unsavedIn([row], device)).toEqual([])
})

test('once a device has come to a choice without a Save, the page follows it', async () => {
  const device = openDevice(channel)
  await device.read()
  const row = choice('Mode', 1, { '=Self-use': 160, '=Schedule': unsaved(162) })
  device.image.choose(row.place, 162)
  // The order matters: 162 fulfils the choice and ends it, so the 160 after it shows through
  // instead of being covered by the old choice.
  for (const held of [162, 160]) {
    device.image.load([[1, held]])
    expect(unsavedIn([row], device)).toEqual([])
    expect(row.place.read(device.image.seen)).toBe(held)
  }
})

test('what the device has after all is told from what it has not, once it is read again', async () => {
  const device = openDevice(channel)
  await device.read()
  const plan = list({ words: inTurn(1, 1), count: 2, rows: [], fresh: [] })
  device.drafts.set(soc, '70')
  // The two entries lie in registers 1 and 2. The device holds 160 and 60 now, so the list fits
  // once register 2 is 70.
  device.lists.set(plan, { from: [], to: [[160], [70]] })
  const name: TextField = { label: 'Name', most: 9, tooLong: '', held: (at) => `No. ${at(2)}` }
  device.drafts.set(name, 'No. 70')
  const form = { ...custom(async () => ({ default: {} })), fields: [name] }
  // Collected once, before the device changes. Each change is then asked again whether the device
  // has it, so it must look at the current image and not at the one from this moment.
  const changes = changesIn([soc, section('Plan', [plan]), form], device)
  const held = () => changes.map(({ isHeld }) => isHeld())
  expect(held()).toEqual([false, false, false])
  // All three changes hang on register 2: the number, the second entry of the list and the name,
  // which turns from No. 60 into No. 70.
  device.image.load([[2, 70]])
  expect(held()).toEqual([true, true, true])
  void device.submit(name, () => new Promise(() => {}), [[name, 'No. 70']])
  expect(unsavedIn([form], device)).toEqual([])
})

test('what was typed into a row counts as long as that shows, or nobody knows whether it does', async () => {
  const device = openDevice(channel)
  await device.read()
  const row = number('Soc', 2, '10 ~ 100 %', is(1, 160))
  device.drafts.set(row, '50')
  const told = () => unsavedIn([row], device)
  expect(told()).toEqual(['Soc'])
  // With 161 in register 1 the row is hidden, and its draft no longer counts.
  device.image.accept([{ reg: 1, val: 161 }])
  expect(told()).toEqual([])
  // A doubted register counts as unread, so the row's condition can't be decided and the draft is
  // told rather than dropped.
  device.image.doubt([{ reg: 1, val: 161 }])
  expect(told()).toEqual(['Soc'])
})

test('a list that was changed and not saved is told by its section, if that has a name', async () => {
  setWords({ NotSaved: 'Not saved', LeftUnsaved: '{name}: not saved', Plan: 'Plan' })
  const device = openDevice(channel)
  await device.read()
  const row = list({ words: inTurn(1, 1), count: 3, rows: [], fresh: [] })
  const unsaved = () => unsavedIn([section('Plan', [row])], device)
  // Three entries fill registers 1 to 3. The draft lacks the third, 0x1e06, and so differs from
  // the device.
  device.lists.set(row, { from: [], to: [[160], [60]] })
  expect(unsaved()).toEqual(['Plan'])
  const told = ['Plan', ''].map((name) => notSaved(unsavedIn([section(name, [row])], device), device.image.seen))
  expect(told).toEqual(['Plan: not saved', 'Not saved'])
  // Now it equals what the device holds. That decides, although the list it started from was
  // empty.
  device.lists.set(row, { from: [], to: [[160], [60], [0x1e06]] })
  expect(unsaved()).toEqual([])
})
