import type { Positions } from '../../../../device/order.ts'
import { ownFacts } from '../../../../device/facts.ts'
import { digits, joined, moment, timeOfDay } from '../../../../device/places.ts'
import {
  sent,
  choice,
  command,
  guessed,
  is,
  number,
  section,
  time,
  where,
  type ChoiceRow,
  type Row,
} from '../../../../device/rows.ts'
import { loadControl } from '../../blocks/loadControl.ts'
import { onOff } from '../../blocks/switched.ts'

// What the small grid-tied inverters since the Mini G4 have in common. Most of their registers are known, but not where
// they stand in the answer.

export const safetyCode = 61

/** The version of its arc detection, 0 for none. Only one line has it in a register. */
export const arcVersion = ownFacts
/** What the device can do, one bit for each. */
export const features = 416

/**
 * The clock is read from three words, but written to five registers. The positions of the grid standard and of the
 * gradients are those of similar lines: a guess.
 */
export const order: Positions = {
  4: safetyCode,
  13: joined(256, 313, 164),
  14: joined(256, 163, 162),
  15: joined(256, 161, 160),
  115: 81,
  134: 101,
  143: 133,
  178: 172,
  211: 209,
  212: 210,
  216: features,
  217: joined(256, 215, 417),
}

export const clockPlace = moment(160, digits(161, 2), digits(162, 2), digits(163, 2), digits(164, 2))
export const language = (languages: Record<string, number>) => section('Language', [choice('Language', 133, languages)])

export const operation = [
  section('InverterStartStop', [choice('InverterStartStop', 130, onOff)]),
  section('PowerLimit', [number('PowerLimit', 7, '0 ~ 110 %')]),
]

/** Several inverters on one phase, or on three. */
export const parallel = (most: number, ...more: Row[]) =>
  section('ParallelSetting', [
    choice('ParallelSetting', 141, { Disable: 0, OnePhase: 1, ThreePhases: 2 }),
    ...where(is(141, 1, 2), [
      choice('Master_Slaver_Settings', 139, { '=Slave': guessed(0), '=Master': guessed(1) }),
      number('ParallelPower', 140, `0 ~ ${most} W`),
      ...more,
    ]),
    choice('SelectPhase', 180, { '=R': guessed(0), '=S': guessed(1), '=T': guessed(2) }, is(141, 2)),
  ])

export const earthDetect = section('EarthDetect', [choice('EarthDetect', 143, onOff)])

const hours = [1, 2].flatMap((period) => {
  const first = 148 + 4 * period
  return [
    time(['Start_Time', period], timeOfDay(first, first + 1)),
    time(['StopTime', period], timeOfDay(first + 2, first + 3)),
  ]
})
const loadRegisters = { by: 145, manual: 146, feedIn: 147, consumption: 148, signal: 149, day: 150, schedule: 151 }

export const dryContact = (ranges: Parameters<typeof loadControl>[2], ...generator: ChoiceRow[]) =>
  section('DryContact', [
    choice('DryContact', 144, { Generator: guessed(0), Load_Management: guessed(1) }),
    ...where(is(144, 0), generator),
    ...where(is(144, 1), loadControl(loadRegisters, hours, { ...ranges, early: true })),
  ])

export const hasArc = (at: (register: number) => number | undefined) => !!at(arcVersion)

/** Arc detection. Clearing a fault takes the device a while. */
export const arc = section(
  'ARCCheck',
  [
    choice('Arc_Enable', 169, onOff),
    sent({ patience: 30_000 }, choice('ARC_Clear', 170, onOff)),
    choice('ARC_SelfCheck', 171, onOff),
  ],
  hasArc,
)

export const reset = section('Reset', [command('ResetInverterE2PROM', 132)])
