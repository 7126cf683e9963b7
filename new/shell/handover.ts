import type { LocationQueryRaw } from 'vue-router'
import { copyOf } from '../../base/deep.ts'
import { usePage } from '../../base/page.ts'
import { router } from './router.ts'

/** The open questions, by the number that stands in the address of the page that was asked. */
const questions = new Map<string, { given: unknown; take(result: never): void; at: number }>()
/** No number is used twice, also when the app was opened anew: the history may still hold older ones. */
let count = Date.now()

/** The page that is asked gets all parameters of the page that asks. */
const open = (name: string, ask: string, query: LocationQueryRaw) =>
  router.push({ name, query: { ...router.currentRoute.value.query, ...query, ask, from: 1 } })

/**
 * Opens another page with a copy of what it is to change. `take` gets the result; when the user just goes back it isn't
 * called. The other page's route has the `meta.about` `['ask']`, so that each question opens a new one.
 */
export function askPage<Given, Result = Given>(
  name: string,
  given: Given,
  take: (result: Result) => void,
  query: LocationQueryRaw = {},
) {
  const ask = String(++count)
  questions.set(ask, { given: copyOf(given), take, at: history.state.position })
  return open(name, ask, query)
}

/** For the page that was asked: what it was given, and how it answers. When it was opened otherwise, nothing is given. */
export function useQuestion<Given, Result = Given>() {
  const page = usePage()
  const ask = page.param('ask')
  const question = questions.get(ask)
  // The web view was opened anew meanwhile, and the question is gone.
  if (ask && !question) router.back()
  let answered = false
  return {
    given: question?.given as Given | undefined,
    /** Gives a result and stays open. */
    tell: (result: Result) => question?.take(copyOf(result) as never),
    /** Gives the result and goes back to the page that asked. It does nothing the second time, or after the page was left. */
    answer(result: Result) {
      if (answered || page.signal.aborted) return
      answered = true
      question?.take(result as never)
      router.go(question ? question.at - history.state.position : -1)
    },
    /** Lets a further page answer in place of this one. It is given what has been chosen so far. */
    pass(name: string, chosen: Given, query: LocationQueryRaw = {}) {
      if (question) question.given = copyOf(chosen)
      return open(name, ask, query)
    },
  }
}
