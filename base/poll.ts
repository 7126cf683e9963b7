export interface Poll<T> {
  ask: () => Promise<T>
  done: (answer: T) => boolean
  /** Milliseconds between two questions; a server may set them with each answer. */
  every?: number | ((answer: T) => number)
  /** The first question, asked at once, counts. */
  tries?: number
  /** Ends the questions when their page is left. */
  signal?: AbortSignal
}

/** Asks until the answer is the awaited one. Nothing when it never came; leaving rejects, as an aborted fetch does. */
export async function poll<T>({ ask, done, every = 1000, tries = 6, signal }: Poll<T>): Promise<T | undefined> {
  for (let left = tries; left > 0; left--) {
    const answer = await ask()
    if (signal?.aborted) throw reasonOf(signal)
    if (done(answer)) return answer
    if (left > 1) await pause(typeof every === 'function' ? every(answer) : every, signal)
  }
}

/** Web views of 2020 don't tell. */
const reasonOf = ({ reason }: AbortSignal) => reason ?? new DOMException('The page was left', 'AbortError')

/** What may never answer gets so many milliseconds; then there is nothing. */
export const within = <T>(ms: number, answer: Promise<T>): Promise<T | undefined> =>
  Promise.race([answer, pause(ms).then(() => undefined)])

export const pause = (ms: number, signal?: AbortSignal) =>
  new Promise<void>((resolve, reject) => {
    const leave = () => {
      clearTimeout(timer)
      reject(reasonOf(signal!))
    }
    const timer = setTimeout(() => {
      signal?.removeEventListener('abort', leave)
      resolve()
    }, ms)
    if (signal?.aborted) leave()
    else signal?.addEventListener('abort', leave, { once: true })
  })
