/*
 * Checks which parts of a planned day are picked for a given time, and that a hub without a plan
 * yields an empty list.
 */
import { expect, test, vi } from 'vitest'
import { hubApi } from '../../components/hub/requests.ts'
import { request } from '../../shell/cloud.ts'
import { latest } from './strategy.ts'

test('of the planned day, the present part and the one before it are shown', () => {
  const day = ['00:00', '08:00', '18:00'].map((time) => ({ time, mode: 2, timeFrame: time }))
  const shown = (now: string) => latest(day, now).map(({ time }) => time)
  // Before 08:00 only one part has begun, so there is none before it to show.
  expect(shown('07:00')).toEqual(['00:00'])
  expect(shown('09:30')).toEqual(['00:00', '08:00'])
  expect(shown('19:00')).toEqual(['08:00', '18:00'])
  // Nothing has begun by 07:00, yet the first part to come is shown.
  expect(latest(day.slice(1), '07:00')).toEqual([day[1]])
  expect(latest([], '07:00')).toEqual([])
})

test('a hub that has planned nothing has an empty plan', async () => {
  // The first answer names a task, the second holds no plan.
  const post = vi.spyOn(request, 'post').mockResolvedValueOnce({ taskId: '1', topic: 't' }).mockResolvedValueOnce({})
  expect(await hubApi.getControlStrategy('KO1')).toEqual([])
  post.mockRestore()
})
