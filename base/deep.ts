/** Photos and other files are shared, not copied: nobody changes them. */
const hasFields = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && [Object.prototype, null].includes(Object.getPrototypeOf(value))

export function copyOf<T>(value: T): T {
  if (Array.isArray(value)) return value.map(copyOf) as T
  if (!hasFields(value)) return value
  return Object.fromEntries(Object.entries(value).map(([name, one]) => [name, copyOf(one)])) as T
}

/** Whether two records say the same. Servers and fields send numbers as texts, and leave out what is empty. */
export function isSame(one: unknown, other: unknown): boolean {
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((item, index) => isSame(item, other[index]))
  if (hasFields(one) && hasFields(other))
    return Object.keys({ ...one, ...other }).every((name) => isSame(one[name], other[name]))
  const isObject = [one, other].some((value) => typeof value === 'object' && value !== null)
  return isObject ? one === other : String(one ?? '') === String(other ?? '')
}
