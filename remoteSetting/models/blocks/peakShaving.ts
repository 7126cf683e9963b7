import { divider, number, section, time, type Condition } from '../../../device/rows.ts'
import { switched } from './switched.ts'

/**
 * When the battery covers peaks, and how it is charged for that: ten consecutive registers. `further` are those of two
 * more periods in which the grid may charge it, two each.
 */
export const peakShaving = (first: number, when: Condition, further: number[] = []) =>
  section(
    'PeakShaving',
    [
      divider('DischgPeriod1'),
      time(['Shaving Start Time ', 1], first),
      time(['Shaving End Time ', 1], first + 1),
      number('=PeakLimits1', first + 4, '0 ~ 60000 W'),
      divider('DischgPeriod2'),
      time(['Shaving Start Time ', 2], first + 2),
      time(['Shaving End Time ', 2], first + 3),
      number('=PeakLimits2', first + 5, '0 ~ 60000 W'),
      divider('=ChargeFromGrid'),
      ...switched('=ChargeFromGrid', first + 6, [
        number('=Charge Power Limits', first + 7, '0 ~ 60000 W'),
        number('=MAX_SOC', first + 8, '10 ~ 100 %'),
      ]),
      divider('=Reserved_SOC'),
      number('=Reserved_SOC', first + 9, '10 ~ 100 %'),
      ...['B', 'D'].flatMap((period, index) => {
        const [on, most] = further.slice(2 * index)
        if (on === undefined || most === undefined) return []
        return switched(['ChargeInPeriod', period], on, [number(['MaxSocInPeriod', period], most, '10 ~ 100 %')])
      }),
    ],
    when,
  )
