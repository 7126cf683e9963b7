/*
 * Checks what `useFields` derives from a device whose channel has nothing but a `read` that
 * returns fixed registers. Each test awaits `device.read()` before it looks at locks, units or
 * drafts, since a field whose old value was never read locks its group.
 */
import { expect, test } from 'vitest'
import type { Channel } from './channels.ts'
import { openDevice } from './device.ts'
import { useFields } from './fields.ts'
import { assumed, choice, chosen, disabled, is, number, time, together } from './rows.ts'

const mode = choice('Mode', 24, { Off: 0, Curve: 3 })
const noCurve = choice('Mode', 24, { Off: 0, Curve: disabled(3) })
/**
 * Shows only while register 24 holds 3. With 24 at 0 it is hidden, yet a plain group still writes
 * it back, so a missing register 25 locks the group.
 */
const point = number('Point', 25, '0 ~ 100 %', is(24, 3))

test.each([
  ['is read whole', together('', [mode, point]), { 24: 0, 25: 7 }, [false, false]],
  ['has a mode that is not offered', together('', [noCurve, point]), { 24: 3, 25: 7 }, [false, false]],
  ['lacks what it writes back unseen', together('', [mode, point]), { 24: 0 }, [true, false]],
  ['would write back a guess', together('', [mode, assumed(point)]), { 24: 0, 25: 7 }, [true, true]],
  ['leaves out what does not show', chosen(together('', [mode, assumed(point)])), { 24: 0 }, [false, false]],
])('whether a group can be saved: it %s', async (_, group, held, [isLocked, isFixed]) => {
  const read = async () => new Map(Object.entries(held).map(([reg, word]) => [Number(reg), word]))
  const device = openDevice({ read } as Partial<Channel> as Channel)
  await device.read()
  const { locked, uncertain } = useFields(group, device)
  expect([locked.value, uncertain.value]).toEqual([isLocked, isFixed])
})

test('a period that runs past midnight says so while it is entered', async () => {
  const [from, until] = [time('=From', 30), time('=Until', 31)]
  // Equal times don't count as overnight, as the comparison is strict.
  const read = async () => new Map([30, 31].map((reg) => [reg, 8]))
  const device = openDevice({ read } as Partial<Channel> as Channel)
  await device.read()
  const { fields } = useFields({ ...together('', [from, until]), overnight: '=Next day' }, device)
  const said = () => fields.value.map(({ unit }) => unit || '')
  expect(said()).toEqual(['', ''])
  // The draft alone moves the start to 1320 minutes, past the end that was read.
  device.drafts.set(from, 22 * 60)
  expect(said()).toEqual(['', 'Next day'])
})
