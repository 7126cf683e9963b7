import { pageLeft } from './stay.ts'

export interface Poll<T> {
  ask: () => Promise<T>
  done: (answer: T) => boolean
  /** Milliseconds from an answer to the next question, fixed or read from the answer. */
  every?: number | ((answer: T) => number)
  /** How often to ask at most, the first time included. */
  tries?: number
  /** Stops asking, usually because the page was left. */
  signal?: AbortSignal
}

/** Asks until `done` accepts an answer. Gives undefined after the last try, and rejects like `fetch` when aborted. */
export async function poll<T>({ ask, done, every = 1000, tries = 6, signal }: Poll<T>): Promise<T | undefined> {
  for (let left = tries; left > 0; left--) {
    const answer = await ask()
    if (signal?.aborted) throw reasonOf(signal)
    if (done(answer)) return answer
    if (left > 1) await pause(typeof every === 'function' ? every(answer) : every, signal)
  }
}

/** Web views of 2020 don't set `signal.reason`. */
const reasonOf = ({ reason }: AbortSignal) => reason ?? pageLeft()

/** Waits for an answer for so many milliseconds at most, then gives undefined. */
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
