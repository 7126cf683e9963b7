import type { App } from 'vue'

/** A failure that needs no further word: the user has seen it, or the caller wanted it quiet. */
export class Told extends Error {}

/** Neither does what ended because its page was left. */
export const isQuiet = (error: unknown) => error instanceof Told || (error as Error | undefined)?.name === 'AbortError'

/** Whoever waited for such a thing needs to do no more. */
export function keepQuiet(app: App) {
  addEventListener('unhandledrejection', (event) => isQuiet(event.reason) && event.preventDefault())
  app.config.errorHandler = (error) => {
    if (!isQuiet(error)) console.error(error)
  }
}

/** Tells the user of a failure, unless it is to be quiet, and returns what there is to say. The app lends its voice. */
export const voice = { fail: (message: string, _quiet: boolean) => message }
