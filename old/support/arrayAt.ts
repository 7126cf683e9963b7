// The library that reads PDFs needs it (on typed arrays, too, if they are protected), and the oldest web views don't have
// it. It must not show up in loops.
for (const { prototype } of [Array, Object.getPrototypeOf(Uint8Array)])
  if (!('at' in prototype))
    Reflect.defineProperty(prototype, 'at', {
      value(this: ArrayLike<unknown>, index: number) {
        return this[index < 0 ? this.length + index : index]
      },
    })
