/*
 * Describes the entries of a time plan as rows over numbered places, and turns edited slots into
 * the named entries that the cloud takes. The order of `names` ties both together: it gives the
 * rows their places and `toPlan` its values.
 */
import { register } from '../../device/places.ts'
import { choice, is, number, time, where } from '../../device/rows.ts'
import type { Entries, Slot } from '../../device/slots.ts'
import { timeText } from '../../device/values.ts'
import type { TimePlanEntry } from '../shell/api.ts'

/** What the cloud calls the parts of an entry, by their places in it; its period comes first. */
const names = ['rm', 'ms', 'ts', 'cf', 'cfg', 'pl', 'ds'] as const
/**
 * Start and end take places 0 and 1, so `rm` is at 2, `ms` at 3 and `ds` at 8. `fresh` follows the
 * same order.
 */
const at = Object.fromEntries(names.map((name, index) => [name, index + 2])) as Record<(typeof names)[number], number>

export const entries: Entries = {
  count: 24,
  rows: [
    time('StartTime', register(0)),
    time('EndTime', register(1)),
    choice('WorkMode', at.rm, {
      'Self-Use': 160,
      'Allow-Charging': 161,
      'Maximize-Discharge-To-Grid': 162,
      'Battery-Off': 163,
      'Peak-Shaving': 164,
    }),
    number('Min.Soc', at.ms, '10 ~ 100 %', is(at.rm, 160)),
    number('TOU_threshold', at.ts, '0 ~ 100 kW', is(at.rm, 164)),
    ...where(is(at.rm, 161), [
      choice('Chargefromgrid', at.cf, { Disable: 160, Enable: 161 }),
      number('TOU_Charge_BAT_To', at.cfg, '10 ~ 100 %', is(at.cf, 161)),
    ]),
    ...where(is(at.rm, 162), [
      number('TOU_Rate_Of_AC_Power', at.pl, '0 ~ 100 %'),
      number('Dischargingto', at.ds, '10 ~ 100 %'),
    ]),
  ],
  fresh: [0, 360, 160, 10, 0, 160, 100, 100, 10],
  wrong: (at) => (at(0)! < at(1)! ? undefined : 'AdapterBox.timeTips'),
}

/**
 * Mode 163 is absent, as it needs no values: its entry has just `t` and `rm`.
 */
const used: Record<number, readonly string[]> = { 160: ['ms'], 161: ['cf', 'cfg'], 162: ['pl', 'ds'], 164: ['ts'] }

/**
 * With the values of `fresh`, `rest[0]` is 160, so `ms: 10` is the one value kept beside `t` and
 * `rm`.
 */
export const toPlan = (slots: Slot[]): TimePlanEntry[] =>
  slots.map(([start, end, ...rest]) => ({
    t: `${timeText(start!)}-${timeText(end!)}`,
    rm: rest[0]!,
    ...Object.fromEntries(
      names.flatMap((name, index) => (used[rest[0]!]?.includes(name) ? [[name, rest[index]!]] : [])),
    ),
  }))
