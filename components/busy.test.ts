/*
 * Checks that `run` ignores an action between `router.back()` and the arrival that the `afterEach`
 * hook reports.
 */
import { expect, test, vi } from 'vitest'
import { endWithPages } from '../base/stay.ts'
import { useBusy } from './busy.ts'

test('a page that is being left starts nothing more', async () => {
  let arrive = () => {}
  // Keeps the hook, so that the test decides when a navigation ends.
  const router = { back() {}, afterEach: (hook: () => void) => void (arrive = hook) }
  endWithPages(router as never)
  arrive() // another test may just have left a page
  const { run } = useBusy()
  const save = vi.fn()
  await run(save)
  router.back()
  await run(save)
  expect(save).toHaveBeenCalledTimes(1)
  arrive()
  await run(save)
  expect(save).toHaveBeenCalledTimes(2)
})
