/** A failure that needs no further message: the user was told already, or the caller asked for silence. */
export class Told extends Error {}

/** No reply has come. What was sent may have arrived all the same. */
export class Unheard extends Told {}

/** Whether a failure needs no message: it was told already, or a request was aborted because its page was left. */
export const isQuiet = (error: unknown) => error instanceof Told || (error as Error | undefined)?.name === 'AbortError'

/** Shows a failure to the user, unless it is to be quiet, and returns the message. Each front end sets its own. */
export const voice = { fail: (message: string, _quiet: boolean) => message }

/**
 * For one of several requests: if it fails, the page still shows the other replies. When a page is reloaded by itself
 * (`quiet`), the whole reload fails instead, and the old values stay.
 */
export const orNothing =
  ({ quiet }: { quiet?: boolean }) =>
  (error: unknown) => {
    if (quiet || !(error instanceof Told)) throw error
  }
