import { choice, is, section, time, where } from '../../../../device/rows.ts'
import { loadControl } from '../../blocks/loadControl.ts'

const others = { manual: 139, feedIn: 140, consumption: 142, soc: 143, signal: 144, day: 145, schedule: 146 }

/** What the dry contact switches: a load, which may run in one or two periods, or a generator. */
export const dryContact = (hours: number[], by = 151, fromSoc?: number) => {
  const periods = hours.map((reg, index) => {
    const label = index % 2 ? 'StopTime' : 'Start_Time'
    return time(hours.length > 2 ? [label, 1 + Math.floor(index / 2)] : label, reg)
  })
  return section('DryContact', [
    choice('DryContact', 138, { Load_Management: 0, '=Generator Control': 1 }),
    ...where(is(138, 0), loadControl({ by, fromSoc, ...others }, periods)),
  ])
}
