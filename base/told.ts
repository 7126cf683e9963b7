/** A failure that needs no further word: the user has seen it, or the caller wanted it quiet. */
export class Told extends Error {}

/** Neither does what ended because its page was left. */
export const isQuiet = (error: unknown) => error instanceof Told || (error as Error | undefined)?.name === 'AbortError'

/** Tells the user of a failure, unless it is to be quiet, and returns what there is to say. The app lends its voice. */
export const voice = { fail: (message: string, _quiet: boolean) => message }

/**
 * For one answer of several: where it can't be had, the others still show. A question that nobody has asked for fails as a
 * whole, and what is shown stays.
 */
export const orNothing =
  ({ quiet }: { quiet?: boolean }) =>
  (error: unknown) => {
    if (quiet || !(error instanceof Told)) throw error
  }
