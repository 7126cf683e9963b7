/*
 * Checks that a roof's pose follows the fingers, stays within reach and fits the frame. One test
 * maps each finger back to a point of the roof, before and after a gesture, and compares the two.
 * The others compare limited positions and scales with fixed numbers.
 */
import { expect, test } from 'vitest'
import { holdOf } from '../../base/fingers.ts'
import { fitting, follow, type Pose } from './moving.ts'

const roof = { width: 600, height: 400 }
const finger = (clientX: number, clientY: number) => ({ clientX, clientY })

/** What part of the roof lies at a place of the frame. */
function under({ x, y, scale, angle }: Pose, { clientX, clientY }: ReturnType<typeof finger>) {
  // A pose turns, scales and then shifts the roof, so undoing it takes off the shift first, then
  // the scale, then the turn.
  const turn = (-angle * Math.PI) / 180
  const [across, down] = [(clientX - x) / scale, (clientY - y) / scale]
  return [across * Math.cos(turn) - down * Math.sin(turn), across * Math.sin(turn) + down * Math.cos(turn)]
}

test('what lies under two fingers stays under them', () => {
  const start = { x: 10, y: -20, scale: 0.6, angle: 30 }
  const [from, to] = [
    [finger(-40, 0), finger(50, 20)],
    [finger(-60, 30), finger(40, -50)],
  ]
  const end = follow(start, holdOf(from), holdOf(to), roof, 0.3)
  from.forEach((one, index) => {
    const [before, after] = [under(start, one), under(end, to[index]!)]
    after.forEach((place, axis) => expect(place).toBeCloseTo(before[axis]!))
  })
})

test('a roof can be neither lost nor made too small to find', () => {
  const away = follow(
    { x: 0, y: 0, scale: 1, angle: 90 },
    holdOf([finger(0, 0)]),
    holdOf([finger(900, 900)]),
    roof,
    0.3,
  )
  // The roof lies at 90 degrees, so half its height, 200, limits the way across and half its
  // width, 300, the way down.
  expect([away.x, away.y].map(Math.round)).toEqual([200, 300])
  const pinched = [finger(0, 0), finger(1, 0)]
  expect(follow(away, holdOf([finger(0, 0), finger(300, 0)]), holdOf(pinched), roof, 0.3).scale).toBe(0.3)
})

test('a turned roof fits as a whole', () => {
  // The margin of 24 leaves a width of 300: 300 / 600 gives 0.5, and turned, 300 / 400 gives 0.75.
  const frame = { width: 324, height: 1000 }
  expect(fitting(roof, frame, 0).scale).toBeCloseTo(0.5)
  expect(fitting(roof, frame, 90).scale).toBeCloseTo(0.75)
})
