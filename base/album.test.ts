/*
 * Checks saveToAlbum against a stub of the phone's bridge that grants each request.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { saveToAlbum } from './album.ts'
import { receive } from './phone.ts'

afterEach(() => vi.unstubAllGlobals())

test('two taps save a picture once, and both hear that it was saved', async () => {
  const saved: string[] = []
  const postMessage = (text: string) => {
    const { event, data } = JSON.parse(text)
    if (event === 'saveImage') saved.push(data.url)
    // Answers after postMessage has returned, not from within it.
    queueMicrotask(() => receive(JSON.stringify({ event, data: { ...data, result: true } })))
  }
  vi.stubGlobal('nativeJSObject', { postMessage })
  // The second 'a' falls within 500 ms and shares the first answer.
  const answers = [await saveToAlbum('a'), await saveToAlbum('a'), await saveToAlbum('b')]
  expect(answers).toEqual([true, true, true])
  expect(saved).toEqual(['a', 'b'])
})
