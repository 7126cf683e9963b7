import { isSame } from './deep.ts'
import type { How } from './page.ts'
import { Told, Unheard, voice } from './told.ts'

/**
 * For a request that must not be made twice, such as one that adds something. If its answer gets lost, `find` checks
 * whether it was done after all: right away, and again before a retry. The user hears of a failure only after that, so
 * the request has to be quiet.
 */
export function atMostOnce<Asked, Answer>(
  request: (asked: Asked, how: How) => Promise<Answer>,
  find: (asked: Asked, how: How) => Promise<Answer | undefined>,
) {
  let unheard: Asked | undefined
  return async function attempt(asked: Asked): Promise<Answer> {
    const isAgain = unheard !== undefined && isSame(asked, unheard)
    const done = isAgain ? await find(asked, {}) : undefined
    if (done) return done
    try {
      return await request(asked, { quiet: true })
    } catch (error) {
      if (error instanceof Unheard) unheard = asked
      const isUncertain = isAgain || error instanceof Unheard
      const found = isUncertain && (await find(asked, { quiet: true }).catch(() => undefined))
      if (found) return found
      if (error instanceof Told) voice.fail(error.message, false)
      throw error
    }
  }
}
