import { onSite } from '../../../device/facts.ts'
import { bits, type Place } from '../../../device/places.ts'

const register = 153
/** Reactive power can follow several rules. On the device's own Wi-Fi, choosing one ends the others. */
const reactive = [6, 7, 10, 11]
const mask = (functions: number[]) => functions.reduce((sum, one) => sum | (1 << one), 0)

/** One register switches all that supports the grid, a bit for each function. Its first bit is always set. */
export function support(one: number): Place {
  const place = bits(register, one)
  return {
    ...place,
    write(value, at) {
      const word = place.write(value, at)?.[0]?.val
      if (word === undefined) return undefined
      const ended = value && at(onSite) && reactive.includes(one) ? reactive.filter((other) => other !== one) : []
      return [{ reg: register, val: (Number(word) & mask([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]) & ~mask(ended)) | 1 }]
    },
  }
}
