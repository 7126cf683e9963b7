import type { LocationQueryRaw } from 'vue-router'
import { copyOf } from '../../base/deep.ts'
import { usePage } from '../../base/page.ts'
import { router } from './router.ts'

/** What one page has lent to another, by the number of the question. */
const lent = new Map<string, { given: unknown; take(result: never): void; at: number }>()
/** Goes on where an earlier opening has ended, whose questions still stand in the history. */
let count = Date.now()

/** What is asked is about the same site and device as the page that asks. */
const open = (name: string, ask: string, query: LocationQueryRaw) =>
  router.push({ name, query: { ...router.currentRoute.value.query, ...query, ask, from: 1 } })

/**
 * Opens another page with a copy of what it is to work on. `take` gets what comes of it; when the user just goes back it
 * is never called. The route's `meta.about` is `['ask']`: each question has a page of its own.
 */
export function askPage<Given, Result = Given>(
  name: string,
  given: Given,
  take: (result: Result) => void,
  query: LocationQueryRaw = {},
) {
  const ask = String(++count)
  lent.set(ask, { given: copyOf(given), take, at: history.state.position })
  return open(name, ask, query)
}

/** What the page was opened with, and how it answers. Nothing is given when it was opened on its own. */
export function useQuestion<Given, Result = Given>() {
  const page = usePage()
  const ask = page.param('ask')
  const question = lent.get(ask)
  // The web view was opened anew: nobody waits for an answer any more.
  if (ask && !question) router.back()
  let answered = false
  return {
    given: question?.given as Given | undefined,
    /** Answers without closing anything, for what holds however the page is left. */
    tell: (result: Result) => question?.take(copyOf(result) as never),
    /** Closes every page between here and the one that asked. Two taps are one, and who has gone back answers nothing. */
    answer(result: Result) {
      if (answered || page.signal.aborted) return
      answered = true
      question?.take(result as never)
      router.go(question ? question.at - history.state.position : -1)
    },
    /** Leaves the answer to a further page, with what has been chosen so far. */
    pass(name: string, chosen: Given, query: LocationQueryRaw = {}) {
      if (question) question.given = copyOf(chosen)
      return open(name, ask, query)
    },
  }
}
