/*
 * The first requests of a page are sent before the app's code has come. When the page then makes the same requests, it
 * gets the replies that are already on their way.
 */

declare global {
  var early: { at: number; replies: Map<string, Promise<Response>> } | undefined
}

/** Older replies are not used, in milliseconds. */
const freshFor = 15_000

let asking = false

/** Runs in `questions.ts`: keeps the replies to the requests that `ask` makes. */
export function askEarly(ask: () => unknown) {
  if (globalThis.early) return // the app has started already, and asks by itself
  globalThis.early = { at: Date.now(), replies: new Map() }
  asking = true
  // A request can fail for lack of a device number. The page makes it again, and tells.
  Promise.all([ask()].flat()).catch(() => {})
  asking = false
}

/** Runs with each request: gives the early reply to it, if there is one, and otherwise sends it. */
export async function replyTo(question: string, send: () => Promise<Response>): Promise<Response> {
  const { at, replies } = (globalThis.early ??= { at: 0, replies: new Map() })
  if (asking) {
    const reply = send()
    reply.catch(() => {}) // the page sends it again
    replies.set(question, reply)
    return new Promise(() => {}) // only the page reads the reply
  }
  const reply = replies.get(question)
  replies.delete(question)
  return (Date.now() - at < freshFor && (await reply?.catch(() => undefined))) || send()
}
