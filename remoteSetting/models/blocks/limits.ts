import type { At } from '../../../device/places.ts'
import { number, type Row } from '../../../device/rows.ts'
import { switched } from './switched.ts'

type Limit = [isOn: number, limit: At]

/** What Australian grid standards ask for: a limit that the device keeps to, and one at which it switches off. */
export const limits = (soft: Limit, hard: Limit, softRange: string, hardRange = softRange): Row[] => [
  ...switched('SoftLimit', soft[0], [number('UserLimit', soft[1], softRange)]),
  ...switched('HardLimit', hard[0], [number('UserLimit', hard[1], hardRange)]),
]
