/*
 * Builds the section for reactive power, with one group of rows for each rule. Registers are taken
 * from `reg` as the rows are built, so the order of the calls is the register layout: moving or
 * adding a row shifts those after it. The five rules take 2, 2, 9, 13 and 6 registers, 32
 * together.
 */
import {
  choice,
  divider,
  is,
  number,
  numbers,
  section,
  where,
  type ChoiceRow,
  type Row,
} from '../../../../device/rows.ts'
import type { Free } from '../../blocks/registers.ts'

/** The rules that the device can follow, in the order of their codes. */
export const rules = ['PowerFactor', 'FixedQPower', 'Q(u)', 'Q(p)', 'PF(P)']

/**
 * Takes the registers of the horizontal values first and those of the reactive power after them,
 * not in pairs.
 */
const curve = (reg: Free, points: number, name: string, range: string) => [
  ...numbers(name, reg.some(points), range),
  ...numbers('ReactivePower_Point', reg.some(points), '-60.00 ~ 60.00 %'),
]
const responseTime = (reg: Free) => number('ResponseTime', reg(), '0 ~ 90 s')

export const byVoltage = (reg: Free) => [...curve(reg, 4, 'Voltage_Point', '80 ~ 120 %'), responseTime(reg)]

/** One curve for each direction of the power. */
export const byPower = (reg: Free) => [
  divider(['CurveSetting', 1]),
  ...curve(reg, 3, 'Power_Point', '-100 ~ 100 %'),
  divider(['CurveSetting', 2]),
  ...curve(reg, 3, 'Power_Point', '-100 ~ 100 %'),
  responseTime(reg),
]

/** The rule that counts, and what it goes by. */
export function reactivePower(mode: number, options: ChoiceRow['options'], first: number, reg: Free) {
  // The code of a rule is its index in `rules` plus `first`: with `first` 160, Q(u) is 162. A name
  // that isn't in `rules` would give `first` - 1.
  const under = (rule: string, rows: Row[]) => where(is(mode, first + rules.indexOf(rule)), rows)
  // A function, so that both rules that use it get a register of their own.
  const excitation = () => choice('CurveDirection', reg(), { OverExcited1: 160, UnderExcited1: 161 })
  return section('PowerFactor', [
    choice('PowerFactorMode', mode, options),
    ...under('PowerFactor', [excitation(), number('PowerFactor', reg(), '0.80 ~ 1.00')]),
    ...under('FixedQPower', [excitation(), number('FixedQPower', reg(), '0 ~ 60 %')]),
    ...under('Q(u)', byVoltage(reg)),
    ...under('Q(p)', byPower(reg)),
    ...under('PF(P)', [
      ...numbers('Power_Point', reg.some(3), '0 ~ 100 %'),
      ...numbers('PowerFactor_Point', reg.some(3), '0.80 ~ 1.00'),
    ]),
  ])
}
