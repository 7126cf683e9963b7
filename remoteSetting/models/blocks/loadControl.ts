import type { At } from '../../../device/places.ts'
import { choice, is, number, section, where, type Row, type TimeRow } from '../../../device/rows.ts'

interface Registers {
  by: number
  manual: At
  feedIn: At
  consumption: At
  /** On some devices the battery has to be so full. */
  fromSoc?: At
  soc?: At
  signal: At
  day: At
  schedule: number
}

interface Own {
  power?: string
  signal?: string
  day?: string
  /** The hours show even while the schedule is off. */
  early?: true
}

/** How a load at the dry contact is switched: by hand, or by surplus power, optionally only at certain hours. */
export const loadControl = (reg: Registers, hours: TimeRow[], { power, signal, day, early }: Own = {}): Row[] => [
  choice('Load_Management', reg.by, { Disable: 0, Manual: 1, SmartSave: 2 }),
  section('Manual', [choice('Manual', reg.manual, { Off: 0, ON: 1 })], is(reg.by, 1)),
  section(
    'SmartSave',
    [
      number('FeedinOnPower', reg.feedIn, power ?? '0 ~ 60000 W'),
      number('ConsumeOffPower', reg.consumption, power ?? '0 ~ 60000 W'),
      ...(reg.fromSoc === undefined ? [] : [number('SwitchOnSoc', reg.fromSoc, '10 ~ 100 %')]),
      ...(reg.soc === undefined ? [] : [number('SwitchOffSoc', reg.soc, '10 ~ 100 %')]),
      number('MinimumPerOnSignal', reg.signal, signal ?? '0 ~ 1440 min'),
      number('MaximumPerDayOn', reg.day, day ?? '0 ~ 1440 min'),
      choice('WorkSchedule', reg.schedule, { Disable: 0, Enable: 1 }),
      ...(early ? hours : where(is(reg.schedule, 1), hours)),
    ],
    is(reg.by, 2),
  ),
]
