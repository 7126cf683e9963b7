import { hourLow, moment, type Place } from '../../../../device/places.ts'
import {
  choice,
  clock,
  divider,
  is,
  number,
  section,
  stepped,
  time,
  where,
  type ChoiceRow,
  type Row,
} from '../../../../device/rows.ts'
import { figures, tens } from '../../blocks/figures.ts'
import { switched } from '../../blocks/switched.ts'

// The registers of this family are numbered by their positions in the answer of its first line.

export const workMode = 13
export const modes = { EconomicModel: 0, EcoFriendlyMode: 1, ReliefMode: 2, ManualMode: 3 }

/** The device works by the quarter of an hour. */
function quarterly(reg: number): Place {
  const place = hourLow(reg)
  const read: Place['read'] = (at) => {
    const minutes = place.read(at)
    return minutes && minutes - (minutes % 15)
  }
  return { ...place, read }
}
const quarter = (label: string, reg: number) => stepped(15, time(label, quarterly(reg)))

interface Own {
  modes?: ChoiceRow['options']
  /** How far the economic mode may empty the battery. */
  economic?: number[]
  /** What else belongs to a mode. */
  more?: Row[]
}

/** The basic page: each work mode shows what belongs to it. */
export const basicOf = ({ modes: offered = modes, economic = tens(10), more = [] }: Own = {}) => [
  section('Datetime', [clock('Datetime', moment(30, 29, 28, 27, 26))]),
  section('SystemSwitch', [choice('SystemSwitch', 24, { 'KavriESS.Off': 0, 'KavriESS.ON': 1 })]),
  section('WorkMode', [
    choice('WorkMode', workMode, offered),
    ...where(is(workMode, 0), [figures('MinSoc', 15, economic)]),
    ...where(is(workMode, 1), [number('MinSoc', 17, '10 ~ 100 %'), number('Charge_battery_to', 18, '10 ~ 100 %')]),
    ...where(is(workMode, 2), [figures('MinSoc', 14, tens(30))]),
    choice('ManualMode', 34, { StopChrgDischrg: 0, ManualCharging: 1, ManualDischarge: 2 }, is(workMode, 3)),
    ...more,
  ]),
  section('ChrgAndDischrgPeriod', [
    quarter('ChargePeriodStartTime', 37),
    quarter('ChargePeriodEndTime', 38),
    quarter('AllowedDiscPeriodStartTime', 39),
    quarter('AllowedDiscPeriodEndTime', 40),
    divider('DischgPeriod2'),
    ...switched(
      'Function',
      41,
      [quarter('AllowedDiscPeriod2StartTime', 44), quarter('AllowedDiscPeriod2EndTime', 45)],
      { Off: 0, ON: 1 },
    ),
  ]),
  section('ContractCurrent', [number('ContractCurrent', 49, '0 ~ 200 A')]),
]
