import { section, time } from '../../../../device/rows.ts'
import { free } from '../../blocks/registers.ts'
import { switched } from '../../blocks/switched.ts'

/** When the battery may feed into the grid: two periods with a switch each. */
export const selling = (first: number) => {
  const reg = free(first)
  return section(
    'SellElectricity',
    [1, 2].flatMap((period) =>
      switched(['SellElectricity', period], reg(), [
        time(['Start_Time', period], reg()),
        time(['EndTime', period], reg()),
      ]),
    ),
  )
}
