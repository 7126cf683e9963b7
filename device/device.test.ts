import { expect, test } from 'vitest'
import type { Channel, Outcome } from './channels.ts'
import { openDevice } from './device.ts'
import { high, low } from './places.ts'
import { choice, command, number, unsaved } from './rows.ts'

/** A device that answers as told, and shows what it was asked. */
function fake(words: Record<number, number>, outcome: () => Outcome = () => 'done', silent = () => false) {
  const written: unknown[] = []
  const channel: Channel = {
    read: async () => (silent() ? undefined : new Map(Object.entries(words).map(([reg, word]) => [Number(reg), word]))),
    async write(values) {
      written.push(values.map(({ reg, val }) => [reg, val]))
      const end = outcome()
      if (end === 'done') for (const { reg, val } of values) words[reg] = Number(val)
      return end
    },
    setClock: async () => 'done',
    option: async () => 'done',
  }
  return { device: openDevice(channel), written, words }
}

const limit = number('', high(76), '0 ~ 100 %')
const limited = number('', low(76), '0 ~ 255')

test('two quick saves of one register do not undo each other', async () => {
  const { device, written } = fake({ 76: 0 })
  await device.read()
  await Promise.all([device.save(limit, [[limit, 80]]), device.save(limited, [[limited, 161]])])
  expect(written).toEqual([[[76, 20_480]], [[76, 20_641]]])
  expect(device.image.at(76)).toBe(20_641)
})

test('nothing unread is written, and a refused write changes nothing', async () => {
  const { device, written } = fake({ 76: 5 }, () => 'refused')
  expect(await device.save(limit, [[limit, 80]])).toBe('refused')
  expect(written).toEqual([])
  await device.read()
  expect(await device.save(limit, [[limit, 80]])).toBe('refused')
  expect(device.image.at(76)).toBe(5)
})

test('after a write without an answer the device is asked what it holds', async () => {
  let silent = false
  const { device, written, words } = fake(
    { 76: 5 },
    () => 'unanswered',
    () => silent,
  )
  await device.read()
  expect(await device.save(limit, [[limit, 80]])).toBe('refused')
  words[76] = 80 * 256 + 5
  expect(await device.save(limit, [[limit, 80]])).toBe('done')
  silent = true
  expect(await device.save(limit, [[limit, 90]])).toBe('unanswered')
  expect(device.image.at(76)).toBeUndefined()

  // Its neighbour is packed with what the device made of that.
  silent = false
  words[76] = 90 * 256 + 5
  await device.save(limited, [[limited, 7]])
  expect(written.at(-1)).toEqual([[76, 90 * 256 + 7]])
})

test('a command leaves nothing behind', async () => {
  const { device, written } = fake({ 20: 0 })
  await device.read()
  expect(await device.command(command('', 20, 8))).toBe('done')
  expect(written).toEqual([[[20, 8]]])
  expect(device.image.at(20)).toBe(0)
})

test('conditions see a choice that cannot be saved, registers do not', async () => {
  const { device } = fake({ 28: 0 })
  const mode = choice('', 28, { Free: 0, '=Plan': unsaved(6) })
  const plan = { when: (at: (reg: number) => unknown) => at(28) === 6 }
  await device.read()
  device.image.choose(mode.place, 6)
  expect([device.shows(plan), device.image.at(28)]).toEqual([true, 0])
  device.image.choose(mode.place)
  expect(device.shows(plan)).toBe(false)
})

test('where a channel reads back, the page shows what the device made of a value', async () => {
  const { device, words } = fake({ 5: 10, 6: 0 })
  const { write } = device.channel
  device.channel.readsBack = true
  device.channel.write = async (...given) => {
    const outcome = await write(...given)
    Object.assign(words, { 5: 50, 6: 1 })
    return outcome
  }
  await device.read()
  const share = number('', 5, '0 ~ 100 %')
  expect(await device.save(share, [[share, 80]])).toBe('done')
  expect([device.image.at(5), device.image.at(6)]).toEqual([50, 1])
})
