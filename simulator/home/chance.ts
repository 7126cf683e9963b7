/** A random number from 0 to 1. It is always the same for the same parameters, so that a day never changes. */
export function chance(seed: number, n: number) {
  let hash = Math.imul(seed ^ 0x9e3779b9, 0x85ebca6b) ^ Math.imul(n + 0x165667b1, 0xc2b2ae35)
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d)
  hash = Math.imul(hash ^ (hash >>> 12), 0x297a2d39)
  return ((hash ^ (hash >>> 15)) >>> 0) / 2 ** 32
}

/** Like chance(), but `n` needn't be whole, and the result changes smoothly with it. */
export function drift(seed: number, n: number) {
  const whole = Math.floor(n)
  const rest = n - whole
  const ease = rest * rest * (3 - 2 * rest)
  return chance(seed, whole) * (1 - ease) + chance(seed, whole + 1) * ease
}
