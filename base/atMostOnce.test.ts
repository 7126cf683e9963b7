/*
 * Checks atMostOnce with a small cloud that refuses a name it already has, so a request made twice
 * would show as a refusal. Its answers can get lost before or after the name is stored, which are
 * the two cases that a caller can't tell apart.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { atMostOnce } from './atMostOnce.ts'
import { Told, Unheard, voice } from './told.ts'

// Another test may have loaded a front end's messages, which need a page.
beforeEach(() => void vi.spyOn(voice, 'fail').mockImplementation((message) => message))
afterEach(() => vi.restoreAllMocks())

/** A cloud that takes names, each once. `answer` is what becomes of its answers, one after the other. */
function cloud(...answers: ('lost' | 'lost before' | 'heard')[]) {
  const names: string[] = []
  // With no answers left, shift gives undefined, which counts as heard.
  const add = vi.fn(async (name: string) => {
    const answer = answers.shift()
    if (answer === 'lost before') throw new Unheard()
    if (names.includes(name)) throw new Told('There is one')
    names.push(name)
    if (answer === 'lost') throw new Unheard()
    return `id of ${name}`
  })
  const find = vi.fn(async (name: string) => (names.includes(name) ? `id of ${name}` : undefined))
  return { add, find, attempt: atMostOnce(add, find) }
}

test('what was done although its answer got lost counts as done', async () => {
  const { add, attempt } = cloud('lost')
  expect(await attempt('a')).toBe('id of a')
  expect(add).toHaveBeenCalledTimes(1)
  expect(voice.fail).not.toHaveBeenCalled()
})

test('while nobody knows whether it was done, the next attempt looks first', async () => {
  const { add, find, attempt } = cloud('lost')
  // The check right after the lost answer fails as well, so the first attempt ends in Unheard. The
  // second finds the name before sending, and add stays at one call.
  find.mockRejectedValueOnce(new Unheard())
  await expect(attempt('a')).rejects.toThrow(Unheard)
  expect(await attempt('a')).toBe('id of a')
  expect(add).toHaveBeenCalledTimes(1)
})

test('what has not arrived is sent again, and something else is not taken for it', async () => {
  const { attempt } = cloud('lost before', 'heard', 'heard')
  await expect(attempt('a')).rejects.toThrow(Unheard)
  expect(await attempt('a')).toBe('id of a')
  expect(await attempt('b')).toBe('id of b')
})

// A refusal was heard, so nothing is uncertain and find isn't asked; it would have found the
// other's 'a' and passed it off as success.
test('a refusal is one, though somebody else has done the same', async () => {
  const { add, attempt } = cloud()
  await add('a')
  await expect(attempt('a')).rejects.toThrow('There is one')
  expect(voice.fail).toHaveBeenCalledExactlyOnceWith('There is one', false)
})
