import { isSame } from './deep.ts'
import type { How } from './page.ts'
import { Unheard } from './told.ts'

/**
 * For a request that must not be made twice, such as one that adds something. Where its answer was lost, `find` looks
 * whether it was done all the same: at once, and before the same is tried again.
 */
export function atMostOnce<Asked, Answer>(
  request: (asked: Asked) => Promise<Answer>,
  find: (asked: Asked, how: How) => Promise<Answer | undefined>,
) {
  let unheard: Asked | undefined
  return async function attempt(asked: Asked): Promise<Answer> {
    const isAgain = unheard !== undefined && isSame(asked, unheard)
    const done = isAgain ? await find(asked, {}) : undefined
    if (done) return done
    try {
      return await request(asked)
    } catch (error) {
      if (error instanceof Unheard) unheard = asked
      else if (!isAgain) throw error
      const found = await find(asked, { quiet: true }).catch(() => undefined)
      if (found) return found
      throw error
    }
  }
}
