/*
 * Builds the schedule forms of a box of the second generation and of a single load. Each is a list
 * of periods whose rows read and write places within the few registers of one period, with `fresh`
 * as the values of a new one and `wrong` as the check against the others. For a load, `stepOf`
 * chooses the row for its power or step from its type and connection.
 */
import * as control from '../../../accessories/box/control.ts'
import { t } from '../../../base/words.ts'
import { register, type Place, type Words } from '../../../device/places.ts'
import {
  choice,
  is,
  list,
  marks,
  number,
  section,
  type Options,
  type Section,
  time,
  type ValueRow,
} from '../../../device/rows.ts'
import { monthOptions, weekdays } from '../../components/tables.ts'
import { readSteps, stepOptions } from './steps.ts'

const text = (name: string) => `adapterBoxDetails.${name}`

/** The schedule of a box of the second generation. */
export const boxTimes = list({
  ...control.boxPeriods,
  rows: [
    time('startTime', control.from),
    time('endTime', control.until),
    marks(
      text('monthlyCycle'),
      control.months,
      monthOptions.map(({ name }) => name),
    ),
    marks(text('weeklyCycle'), control.weekdays, weekdays),
  ],
  fresh: [1, 1, 1, 0, 1],
  says: { none: 'EVChange.noAppointmentTips', overnight: 'EVChange.nextDay' },
  // The months and weekdays are bit masks, so 0 means that none is chosen and the period would
  // never come. Registers 3 and 4 are its start and end; an end before the start is allowed and
  // means the next day. Overlap is looked at last, when the period itself is complete.
  wrong(at, others) {
    const isEmpty = !control.months.read(at) || !control.weekdays.read(at)
    if (isEmpty || at(3) === at(4)) return 'EVChange.improveParameters'
    return control.apartInBox('EVChange.timeOverlapTip')(at, others)
  },
})

export interface TimedLoad {
  type: number
  communicationMode: number
  /** In W. */
  ratedPower: number
}

/** A share of a load's power, shown in watts. */
const shareOf = (power: number): Place => ({
  ...register(3),
  // Stays undefined while the register is unread, so that it isn't shown as 0 W.
  read: (at) => (at(3) === undefined ? undefined : Math.round((at(3)! / 100) * power)),
  // The register takes whole percents, so watts move to the nearest one: 800 W of 2450 is 32.65 %,
  // is stored as 33 and reads back as 809 W. `power` must not be 0, which `stepOf` sees to.
  write: (watts) => [{ reg: 3, val: Math.round((watts / power) * 100) }],
})

/** The step of a load in a period, which depends on how the load is connected. `at` has its registers. */
function stepOf({ type, communicationMode, ratedPower }: TimedLoad, at: Words): ValueRow[] {
  // Labels become the keys, so they must differ; the step number in each sees to that. The equals
  // sign goes before a label that is already a finished text and not the name of one.
  const listed = (steps: { value: number; label: string }[]): Options =>
    Object.fromEntries(steps.map(({ value, label }) => [`=${label}`, value]))
  // Counts step 0 too, so `most` 2 gives three options.
  const numbered = (most: number) =>
    Array.from({ length: most + 1 }, (_, value) => ({ value, label: `${t(text('step'))} ${value}` }))
  // An immersion heater is set by its power, however it is connected. Without a known rated power
  // the percentage itself is edited.
  if (type === 2)
    return ratedPower
      ? [number(text('workPower'), shareOf(ratedPower), `0 ~ ${ratedPower} W`)]
      : [number(text('workPower'), 3, '0 ~ 100 %')]
  // Functions, so that the registers are looked up when the options are asked for: the load's
  // registers may arrive after the form is built.
  const options: Record<number, () => Options> = {
    3: () => ({ [text('signalOFF')]: 0, [text('signalON')]: 1 }),
    // Empty until all 16 rates are read.
    4: () => listed(stepOptions(readSteps(control.stepRates.G3, at) ?? [], 'outputs')),
    5: () => listed(numbered(at(51) ?? 0)),
  }
  const names: Record<number, string> = { 3: 'signalSwitch', 4: 'doStep', 5: 'aoStep' }
  const name = names[communicationMode]
  // With another communicationMode the period has only times and repetition, and no row for a
  // step.
  return name ? [choice(text(name), control.step, options[communicationMode]!)] : []
}

/**
 * `held` reads the load's own registers, such as its rates, whereas `at` in the check below reads
 * the registers of one period, counted from 0. The two must not be mixed up.
 */
export const loadTiming = (load: TimedLoad, held: Words): Section[] => [
  section(text('timing'), [
    list({
      ...control.loadPeriods,
      rows: [
        time('startTime', control.start),
        time('endTime', control.end),
        ...stepOf(load, held),
        choice('EVChange.mode', control.repeated, { 'EVChange.loop': 1, 'EVChange.onlyOnce': 0 }),
        marks('EVChange.cyclePeriod', control.days, weekdays, is(control.repeated, 1)),
      ],
      fresh: [0, 0, 1, 0],
      says: { none: text('noTouSettingTips'), full: text('maxFourTimePeriods'), overnight: 'EVChange.nextDay' },
      wrong(at, others) {
        if (at(0) === at(1)) return 'EVChange.improveParameters'
        // Days matter only for a repeated period; one that runs once may have none.
        if (control.repeated.read(at) && !control.days.read(at)) return 'EVChange.chooseRepeatMethod'
        return control.apartInLoad('EVChange.timeOverlapTip')(at, others)
      },
    }),
  ]),
]
