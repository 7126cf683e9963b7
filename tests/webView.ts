/** Removes what the app's oldest web views, of 2020, don't have. Runs in the page before its own code. */
export function beOld() {
  // Each owner is the object that holds the names itself, as deleting does not reach inherited
  // ones. The typed arrays share one prototype above `Uint8Array.prototype`, so one entry covers
  // them all.
  const newer: [object, string][] = [
    [Array.prototype, 'at findLast findLastIndex toSorted toReversed toSpliced with'],
    [Object.getPrototypeOf(Uint8Array.prototype), 'at findLast findLastIndex toSorted toReversed with'],
    [String.prototype, 'at replaceAll'],
    [Object, 'hasOwn groupBy'],
    [Promise, 'any withResolvers try'],
    [globalThis, 'structuredClone WeakRef requestIdleCallback'],
    [AbortSignal, 'any timeout'],
    [AbortSignal.prototype, 'reason throwIfAborted'],
    [Crypto.prototype, 'randomUUID'],
    [URL, 'canParse parse'],
    [Element.prototype, 'replaceChildren checkVisibility'],
    [HTMLDialogElement.prototype, 'show showModal'],
    [HTMLInputElement.prototype, 'showPicker'],
    [CanvasRenderingContext2D.prototype, 'roundRect reset'],
  ]
  // `Reflect.deleteProperty` also accepts names the browser never had, and returns false where a
  // plain `delete` in strict code would throw.
  for (const [owner, names] of newer) for (const name of names.split(' ')) Reflect.deleteProperty(owner, name)
}
