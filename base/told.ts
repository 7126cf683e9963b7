/** A failure that needs no further word: the user has seen it, or the caller wanted it quiet. */
export class Told extends Error {}

/** Neither does what ended because its page was left. */
export const isQuiet = (error: unknown) => error instanceof Told || (error as Error | undefined)?.name === 'AbortError'

/** Tells the user of a failure, unless it is to be quiet, and returns what there is to say. The app lends its voice. */
export const voice = { fail: (message: string, _quiet: boolean) => message }
