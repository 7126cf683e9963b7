/*
 * Builds the page for the work mode, the smart loads and a solar inverter. Rows take their
 * registers from one counter, and conditions read the registers of other choices to decide what
 * shows. All rows are built once when the module loads, hidden ones included, so the numbering
 * doesn't depend on the state of the device.
 */
import { choice, divider, is, number, section, time, unsaved, where } from '../../../device/rows.ts'
import { free } from '../blocks/registers.ts'
import { touJump } from '../blocks/touJump.ts'
import { hasSchedule } from '../blocks/workModeCheck.ts'
import { offOn } from '../families/pelmo/common.ts'

const reg = free(400)
/**
 * Taken before any row, so they stay at 400 to 403 however the sections below are arranged.
 */
const [system, workMode, doing, smartLoads] = reg.some(4) as [number, number, number, number]
const toggle = { Off: 160, ON: 161 }
const modes = { Auto: 160, Manual: 161 }

const byTime = is(workMode, 161)

/**
 * Each call takes seven registers, in the order current, mode, priority, start, end, DisconnectSoc
 * and manual switch. Circuit 2 calls it for loads 3 and 4.
 */
const load = (index: number) => {
  const [current, mode] = [reg(), reg()]
  return [
    divider(['Load', index]),
    number('LoadCurrent', current, '0 ~ 100 A'),
    choice('SwitchedBy', mode, modes),
    ...where(is(mode, modes.Auto), [
      choice('Priority', reg(), { Critical: 160, Standard: 161, Nonessential: 162 }),
      time('Start_Time', reg()),
      time('EndTime', reg()),
      number('DisconnectSoc', reg(), '0 ~ 100 %'),
    ]),
    choice('Manual', reg(), toggle, is(mode, modes.Manual)),
  ]
}

/**
 * Taken ahead of the rows below, so both numbers come before that of MinSoc although their section
 * stands last.
 */
const solar = reg()
const solarMode = reg()

/**
 * MinSoc shows outside the schedule, and within it only while TOU_Mode is 160.
 */
export default [
  section('SystemSwitch', [choice('SystemSwitch', system, toggle)]),
  section('WorkMode', [
    // The schedule is started on a page of its own.
    choice('WorkMode', workMode, { SelfUse: 160, '=TOU': unsaved(161) }),
    touJump((at) => byTime(at) && hasSchedule(at)),
    choice(
      'TOU_Mode',
      doing,
      { SelfConsumption: 160, ScheduledCharging: 161, MostDischarging: 162, BatteryOff: 163, PeakShaving: 164 },
      byTime,
    ),
    number('MinSoc', reg(), '10 ~ 100 %', (at) => at(workMode) !== 161 || at(doing) === 160),
    ...where(byTime, [
      ...where(is(doing, 161), [
        choice('Charge_from_grid', reg(), offOn),
        number('Charge_battery_to', reg(), '10 ~ 100 %'),
      ]),
      ...where(is(doing, 162), [
        number('DischargeRate', reg(), '0 ~ 100 %'),
        number('DischargeUntil', reg(), '10 ~ 100 %'),
      ]),
      number('PeakLimits', reg(), '0 ~ 60000 W', is(doing, 164)),
    ]),
  ]),
  section('SmartLoads', [choice('SmartLoads', smartLoads, offOn)]),
  ...[1, 2, 3].map((circuit) =>
    section(
      ['SmartCircuit', circuit],
      [choice('CircuitVoltage', reg(), { '=240V': 160, '=120V': 161 }), ...load(2 * circuit - 1), ...load(2 * circuit)],
      is(smartLoads, offOn.Enable),
    ),
  ),
  section('SolarInverter', [
    choice('SolarInverter', solar, { ...offOn, EssMode: 162 }),
    ...where(is(solar, 161, 162), [
      number('SolarCurrent', reg(), '0 ~ 100 A'),
      choice('SwitchedBy', solarMode, modes),
      choice('Manual', reg(), toggle, is(solarMode, modes.Manual)),
    ]),
  ]),
]
