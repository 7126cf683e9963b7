/*
 * Builds the section for a generator, in which the first choice decides what else shows. Both
 * kinds of control bring the charging power, the extra rows, the charging periods and the charge
 * from the generator. The start method, the running times and the permitted hours need the dry
 * contact, and the two SOC limits also need a start by battery.
 */
import { choice, divider, is, number, section, time, where, type Row } from '../../../device/rows.ts'
import { chargePeriods } from './chargePeriods.ts'
import { switched } from './switched.ts'

/**
 * `periods` is the first of nine consecutive registers, since `chargePeriods` counts up from it:
 * 100 would take up 100 to 108. The others are single registers.
 */
type Registers = Record<'by' | 'most' | 'method' | 'startSoc' | 'stopSoc' | 'run' | 'rest' | 'from' | 'to', number> &
  Record<'periods' | 'charge' | 'chargeTo', number>

/** A generator that is started by its transfer switch, or by the dry contact when the battery runs low. */
export const generator = (reg: Registers, ...more: Row[]) =>
  section('GeneratorFunction', [
    choice('Function_Select', reg.by, { Disable: 0, ATSManualControl: 1, DryContactControl: 2 }),
    ...where(is(reg.by, 1, 2), [number('MaxChargePower', reg.most, '0 ~ 30000 × 10 W')]),
    ...where(is(reg.by, 2), [
      choice('Start_Gen_Method', reg.method, { ByBattery: 0, Immediately: 1 }),
      ...where(is(reg.method, 0), [
        number('Switch_on_SoC', reg.startSoc, '10 ~ 100 %'),
        number('Switch_off_SoC', reg.stopSoc, '10 ~ 100 %'),
      ]),
      number('MaxRunTime', reg.run, '1 ~ 60000 min'),
      number('MinRestTime', reg.rest, '1 ~ 60000 min'),
      section('AllowWork', [time('Start_Time', reg.from), time('StopTime', reg.to)]),
    ]),
    ...where(is(reg.by, 1, 2), [
      ...more,
      divider('ChrgAndDischrgPeriod'),
      ...chargePeriods(reg.periods),
      divider(''),
      ...switched('ChargeFromGen', reg.charge, [number('Charge_battery_to', reg.chargeTo, '10 ~ 100 %')]),
    ]),
  ])
