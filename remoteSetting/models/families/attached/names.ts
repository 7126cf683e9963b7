import type { Positions } from '../../../../device/order.ts'
import type { Names } from '../../../../device/names.ts'

/** The registers of meters on older inverters. */
export const meter = { on: 746, first: 747, second: 748, resetFirst: 956, resetSecond: 957 }

/** The registers of loads are unknown: these are free numbers. */
const loadAt = (first: number) => ({
  by: first,
  manual: first + 1,
  feedIn: first + 2,
  consumption: first + 3,
  signal: first + 4,
  day: first + 5,
  schedule: first + 6,
  start: first + 7,
  end: first + 8,
  reset: first + 9,
})
export const loads = [loadAt(960), loadAt(980)] as const

export const order: Positions = { 146: meter.on, 147: meter.first, 148: meter.second }

export const names: Names = {
  MeterFunction: meter.on,
  Meter1_ID: meter.first,
  Meter2_ID: meter.second,
  ResetMeter1Energy: meter.resetFirst,
  ResetMeter2Energy: meter.resetSecond,
  ...Object.fromEntries(
    loads.flatMap((load, index) => Object.entries(load).map(([name, reg]) => [`Load${index + 1}_${name}`, reg])),
  ),
}
