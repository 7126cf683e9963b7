import { bits, hourHigh, register, type Words } from '../../device/places.ts'
import { inTurn } from '../../device/slots.ts'

// The everyday controls of a charger, on its own Wi-Fi and through the cloud.

/** At home the user chooses a mode; other chargers are only started and stopped. */
export const modes = { '=STOP': 0, '=GREEN': 3, '=ECO': 2, '=FAST': 1 }
export const [firstStarts, secondStarts] = [
  { '=START': 1, '=STOP': 0 },
  { '=START': 1, '=STOP': 2 },
]
/** 0 means that it was never started, and counts as stopped. */
export const started = { ...register(130), read: (at: Words) => at(130) || (at(130) === 0 ? 2 : undefined) }

const amperes = (currents: number[]) => Object.fromEntries(currents.map((current) => [`=${current}A`, current]))
export const greenCurrents = amperes([3, 6])
/** The currents of the mode ECO. How many of them there are depends on the charger. */
export const ecoCurrents = (count: number) => amperes([6, 10, 16, 20, 25, 32, 40].slice(0, count))

/** The words of a reservation: start, end, current, and when it holds. */
export const [start, end, current, when] = [hourHigh(0), hourHigh(1), 2, 3]
export const days = bits(when, 0, 7)
export const once = bits(when, 7)
/** Periods in which it charges by itself. */
export const reservations = (isFirst: boolean) => ({
  words: inTurn(isFirst ? 84 : 79, 4),
  count: 4,
  each: true as const,
  used: (at: Words) => at(current) && at(when),
  on: bits(when, 8),
})
