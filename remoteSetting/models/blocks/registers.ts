/** Hands out consecutive numbers, for settings whose registers are unknown. */
export function free(first: number) {
  let next = first
  const one = () => next++
  return Object.assign(one, {
    some: (count: number) => Array.from({ length: count }, one),
    /** An object that gives each property the next number when it is first read, unless it is `known`. */
    named: <K extends string>(known: { [name in NoInfer<K>]?: number } = {}) =>
      new Proxy(known as Record<K, number>, { get: (own, name: K) => (own[name] ??= one()) }),
  })
}
export type Free = ReturnType<typeof free>
