// The library that reads PDFs needs it, and the oldest web views don't have it. It must not show up in loops.
if (!('at' in Array.prototype))
  Reflect.defineProperty(Array.prototype, 'at', {
    value(this: unknown[], index: number) {
      return this[index < 0 ? this.length + index : index]
    },
  })
