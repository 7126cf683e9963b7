/** Registers for settings whose own are unknown: free ones, in turn. */
export function free(first: number) {
  let next = first
  const one = () => next++
  return Object.assign(one, {
    some: (count: number) => Array.from({ length: count }, one),
    /** For a block that wants them by name, beside those that are known. */
    named: <K extends string>(known: { [name in NoInfer<K>]?: number } = {}) =>
      new Proxy(known as Record<K, number>, { get: (own, name: K) => (own[name] ??= one()) }),
  })
}
export type Free = ReturnType<typeof free>
