import { choice, divider, section, time, type Condition, type Label } from '../../../device/rows.ts'
import { switched } from './switched.ts'

interface Registers {
  on: number
  /** The first of four consecutive ones. */
  periods: number
  /** On some devices. */
  level?: number
  /** Where each period has a switch of its own. */
  switches?: number[]
  /** Where the battery has a name. */
  label?: Label
}

/** When the battery may be heated. */
export const batteryHeating = (
  { on, periods, level, switches, label = 'BatteryHeating' }: Registers,
  when?: Condition,
) =>
  section(
    'BatteryHeating',
    switched(label, on, [
      ...(level === undefined ? [] : [choice('HeatingLevel', level, { low: 0, Middle: 1, High: 2 })]),
      ...[1, 2].flatMap((period) => {
        const label = ['HeatingPeriod', period] as const
        const times = [
          time(['Start_Time', period], periods + 2 * period - 2),
          time(['EndTime', period], periods + 2 * period - 1),
        ]
        return switches ? switched(label, switches[period - 1]!, times) : [divider(label), ...times]
      }),
    ]),
    when,
  )
