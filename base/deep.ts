/** Plain objects only: files and dates are never changed, so copies can share them. */
const hasFields = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && [Object.prototype, null].includes(Object.getPrototypeOf(value))

export function copyOf<T>(value: T): T {
  if (Array.isArray(value)) return value.map(copyOf) as T
  if (!hasFields(value)) return value
  return Object.fromEntries(Object.entries(value).map(([name, one]) => [name, copyOf(one)])) as T
}

/** Whether two values are the same. 5 equals "5", and a missing field an empty one: servers and inputs mix them. */
export function isSame(one: unknown, other: unknown): boolean {
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((item, index) => isSame(item, other[index]))
  if (hasFields(one) && hasFields(other))
    return Object.keys({ ...one, ...other }).every((name) => isSame(one[name], other[name]))
  const isObject = [one, other].some((value) => typeof value === 'object' && value !== null)
  return isObject ? one === other : String(one ?? '') === String(other ?? '')
}
