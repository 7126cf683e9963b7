/*
 * Plays lists of finger events to a fresh listener and looks at the gestures it tells. The element
 * is a bare event target with just the members that the listener uses, so no page is needed.
 */
import { expect, test } from 'vitest'
import { listenForTouch, type TouchGesture } from './touch.ts'

type Finger = [type: string, id: number, x: number, y: number, time: number]

function watch(name: string, fingers: Finger[]) {
  const told: TouchGesture[] = []
  const element = Object.assign(new EventTarget(), { style: {}, setPointerCapture() {} })
  listenForTouch(element as unknown as HTMLElement, name, (gesture) => told.push(gesture))
  for (const [type, pointerId, clientX, clientY, timeStamp] of fingers) {
    const event = new Event(`pointer${type}`)
    // An event's own timeStamp can only be read, so Object.assign would throw on it.
    Object.defineProperty(event, 'timeStamp', { value: timeStamp })
    element.dispatchEvent(Object.assign(event, { pointerId, clientX, clientY }))
  }
  return told
}

test('a quick move to the left is a swipe, a slow one is not', () => {
  const swipe = (time: number) =>
    watch('swipeleft', [
      ['down', 1, 100, 50, 0],
      ['move', 1, 60, 50, time / 2],
      ['up', 1, 20, 52, time],
    ])
  // 80 pixels in 100 ms are 0.8 a millisecond, above the 0.3 that a swipe needs. In 1000 ms they
  // are 0.08.
  expect(swipe(100)).toMatchObject([{ X: -80, Y: 2, touch_Time: 100, direction: 'left', eventType: 'end' }])
  expect(swipe(1000)).toEqual([])
})

test('two fingers that part pinch; one alone does not', () => {
  const fingers: Finger[] = [
    ['down', 1, 0, 0, 0],
    ['move', 1, 0, 0, 5],
    ['down', 2, 100, 0, 10],
    ['move', 2, 150, 0, 50],
  ]
  // The gap grows from 100 to 150 pixels.
  expect(watch('pinchmove', fingers)).toMatchObject([{ scale: '1.50' }])
  expect(watch('pinchmove', fingers.slice(0, 2))).toEqual([])
})
