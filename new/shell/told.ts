/** A failure that needs no further word: the user has seen it, or the caller wanted it quiet. */
export class Told extends Error {}
