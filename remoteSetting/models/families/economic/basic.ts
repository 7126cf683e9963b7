import { moment } from '../../../../device/places.ts'
import {
  choice,
  clock,
  divider,
  is,
  number,
  section,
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

interface Own {
  modes?: ChoiceRow['options']
  /** How far the economic mode may empty the battery. */
  economic?: number[]
  /** What else belongs to a mode. */
  more?: Row[]
  /** The beginning or end of a period, if it isn't set to the minute. */
  period?: (label: string, reg: number) => Row
}

/** The basic page: each work mode shows what belongs to it. */
export const basicOf = ({ modes: offered = modes, economic = tens(10), more = [], period = time }: Own = {}) => [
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
    period('ChargePeriodStartTime', 37),
    period('ChargePeriodEndTime', 38),
    period('AllowedDiscPeriodStartTime', 39),
    period('AllowedDiscPeriodEndTime', 40),
    divider('DischgPeriod2'),
    ...switched('Function', 41, [period('AllowedDiscPeriod2StartTime', 44), period('AllowedDiscPeriod2EndTime', 45)], {
      Off: 0,
      ON: 1,
    }),
  ]),
  section('ContractCurrent', [number('ContractCurrent', 49, '0 ~ 200 A')]),
]
