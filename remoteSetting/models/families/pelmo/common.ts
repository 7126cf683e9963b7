import { edition } from '../../../../device/facts.ts'
import { bits, high, timeOfDay, type At, type Words } from '../../../../device/places.ts'
import { choice } from '../../../../device/rows.ts'

/** These inverters count most options from 160. */
export const offOn = { Disable: 160, Enable: 161 }

/** 13:45 is 256 × 45 + 8 × 13. Its last three bits hold something else. */
export const taggedTime = (reg: number) => timeOfDay(bits(reg, 3, 5), high(reg))

const boxNames: Record<number, string> = { 1: '=HUB', 17: '=Quasset' }
/** The box that keeps the house supplied without the grid has another name in some editions. */
export const boxName = (at: Words) => boxNames[at(edition)!] ?? '=BI'

export const hardwareVersion = (at: At) =>
  choice('HardwareVersion', at, { '=V0': 160, '=V1': 161, '=V2': 162, '=V3': 163 })

export const gridMeter = (at: At) => choice('GridMeter', at, offOn)
