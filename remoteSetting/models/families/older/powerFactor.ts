/*
 * Builds the reactive-power section, in which one mode decides the rows that count. `factors`
 * packs the mode and five factors into three registers and has them sent as one setting, in the
 * manner the caller chooses. `powerFactor` adds single registers for the curves and fixed power,
 * whose conditions read the same mode.
 */
import type { Manner } from '../../../../device/channels.ts'
import { high, low, scaled, signed, type Place } from '../../../../device/places.ts'
import { sent, choice, is, number, section, together, type ChoiceRow } from '../../../../device/rows.ts'
import { modesUnder } from '../../blocks/modes.ts'
import { safetyCode } from './common.ts'
import { reactiveRange } from './grid.ts'
import { own } from './protocol.ts'

/**
 * Hundredths make a factor fit into one byte, so a register holds two: 0.98 low and 0.95 high give
 * 256 × 95 + 98 = 24418.
 */
const factor = (at: Place) => scaled(100, at)

/**
 * The conditions below repeat these codes as bare numbers, such as 3 for PF(P), so both must
 * change together.
 */
export const everyMode = { Off: 0, OverExcited: 1, UnderExcited: 2, 'PF(P)': 3, 'Q(u)': 4, 'Q-Set': 5 }

/** By the codes of the modes, the grid standards under which the device offers just these. */
export const modesBy = (groups: Record<string, number[]>, others: string) =>
  modesUnder(safetyCode, everyMode, groups, others)

/** The mode and its factors are one setting, in three registers. */
export function factors(modes: ChoiceRow['options'], manner: Manner, [first, second, third]: [number, number, number]) {
  const mode = low(first)
  return sent(
    manner,
    together('', [
      choice('PowerFactorMode', mode, modes),
      number('PowerFactor', factor(high(first)), '0.80 ~ 1.00', is(mode, 1, 2, 3)),
      number(['PowerFactor_Point', 1], factor(low(second)), '0.90 ~ 1.00', is(mode, 3)),
      number(['PowerFactor_Point', 2], factor(high(second)), '0.80 ~ 1.00', is(mode, 3)),
      number(['PowerFactor_Point', 3], factor(low(third)), '0.00 ~ 1.00', is(mode, 3)),
      number(['PowerFactor_Point', 4], factor(high(third)), '0.00 ~ 1.00', is(mode, 3)),
    ]),
  )
}

/**
 * Must be the same place as the mode in `factors`, which is the low byte of the first register
 * passed there, 24.
 */
const mode = low(24)

/** The rows of a mode show after it was saved. */
export const powerFactor = (modes: ChoiceRow['options'], manner: Manner, mostReactive?: number) =>
  section('PowerFactor', [
    factors(modes, manner, [24, 25, 26]),
    number('LockInVoltage', 296, '80 ~ 120 %', is(mode, 3)),
    number('LockOutVoltage', 297, '80 ~ 120 %', is(mode, 3)),
    number('UpperVoltage', 302, '100 ~ 120 %', is(mode, 4)),
    number('LowerVoltage', 303, '80 ~ 100 %', is(mode, 4)),
    number(['Voltage_Point', 1], 329, '80 ~ 120 %', is(mode, 4)),
    number(['Voltage_Point', 4], 330, '80 ~ 120 %', is(mode, 4)),
    number('FixedQPower', signed(332), reactiveRange(mostReactive), is(mode, 5)),
    number('Q3Tau', own.q3Tau, '0.0 ~ 60.0 s'),
  ])
