/** Refuses a call with a message, which the page shows. */
export function refuse(message: string, code = 1, result: unknown = null): never {
  throw new Refusal(message, code, result)
}

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code: number,
    readonly result: unknown,
  ) {
    super(message)
  }
}

/** A reply without the usual envelope, or with further fields beside `result`. */
export const bare = (body: unknown) => new Bare(body)
export class Bare {
  constructor(readonly body: unknown) {}
}

/** A download. */
export const file = (name: string, type: string, content: string | Uint8Array) => new Download(name, type, content)
export class Download {
  constructor(
    readonly name: string,
    readonly type: string,
    readonly content: string | Uint8Array,
  ) {}
}
