/*
 * The first question of a page leaves before the app is there. Whoever then asks the same hears the reply that is on its
 * way: nothing else changes for the page.
 */

declare global {
  var early: { at: number; replies: Map<string, Promise<Response>> } | undefined
}

/** A page that takes longer to come asks anew. */
const fresh = 15_000

let asking = false

/** The requests that `ask` makes are kept for the app. */
export function askEarly(ask: () => unknown) {
  if (globalThis.early) return // the app was faster, and nobody would wait for these replies
  globalThis.early = { at: Date.now(), replies: new Map() }
  asking = true
  // A device without a number can't be asked for: that is the page's to tell.
  Promise.all([ask()].flat()).catch(() => {})
  asking = false
}

export async function replyTo(question: string, send: () => Promise<Response>): Promise<Response> {
  const { at, replies } = (globalThis.early ??= { at: 0, replies: new Map() })
  if (asking) {
    const reply = send()
    reply.catch(() => {}) // the page will ask again
    replies.set(question, reply)
    return new Promise(() => {}) // nobody hears it here
  }
  const reply = replies.get(question)
  replies.delete(question)
  return (Date.now() - at < fresh && (await reply?.catch(() => undefined))) || send()
}
