import { high, low, scaled, type Words } from '../../../device/places.ts'
import {
  asked,
  assumed,
  choice,
  disabled,
  is,
  number,
  section,
  together,
  type Manner,
  type Options,
} from '../../../device/rows.ts'
import { safetyCode } from './common.ts'

const mode = low(24)
const factor = (at: typeof mode) => scaled(100, at)

/** Grid standards under which a device does more than keep a fixed power factor. */
const anyMode = [2, 6, 7, 21, 22, 23, 24, 26, 27, 28, 29, 30, 33]
const byPower = [0, 1, 9, 10, 11, 12, 16, 17, 18, 19]
const byPowerOrFixed = [32, 36]

export const everyMode: Options = { Off: 0, OverExcited: 1, UnderExcited: 2, 'PF(P)': 3, 'Q(u)': 4, 'Q-Set': 5 }

/** A mode that the grid standard rules out still shows where the device has it. Under some more standards it can do any. */
export const modesUnder =
  (...more: number[]) =>
  (at: Words): Options => {
    const under = (standards: number[], code: number) =>
      [...standards, ...more].includes(at(safetyCode)!) ? code : disabled(code)
    return {
      ...everyMode,
      'PF(P)': under([...anyMode, ...byPower, ...byPowerOrFixed], 3),
      'Q(u)': under(anyMode, 4),
      'Q-Set': under([...anyMode, ...byPowerOrFixed], 5),
    }
  }

/** The mode and its factors are one setting. What else a mode needs shows once the device has taken it. */
export const powerFactor = (modes: Options | ((at: Words) => Options), manner: Manner) =>
  section('PowerFactor', [
    asked(
      manner,
      together('', [
        choice('PowerFactorMode', mode, modes),
        number('PowerFactor', factor(high(24)), '0.80 ~ 1.00', is(mode, 1, 2, 3)),
        number(['PowerFactor_Point', 1], factor(low(25)), '0.90 ~ 1.00', is(mode, 3)),
        number(['PowerFactor_Point', 2], factor(high(25)), '0.90 ~ 1.00', is(mode, 3)),
        number(['PowerFactor_Point', 3], factor(low(26)), '0.00 ~ 1.00', is(mode, 3)),
        number(['PowerFactor_Point', 4], factor(high(26)), '0.00 ~ 1.00', is(mode, 3)),
      ]),
    ),
    ...[
      number('LockInVoltage', 296, '80 ~ 120 %', is(mode, 3)),
      number('LockOutVoltage', 297, '80 ~ 120 %', is(mode, 3)),
      number('UpperVoltage', 302, '100 ~ 120 %', is(mode, 4)),
      number('LowerVoltage', 303, '80 ~ 100 %', is(mode, 4)),
      number(['Voltage_Point', 1], 329, '80 ~ 120 %', is(mode, 4)),
      number(['Voltage_Point', 4], 330, '80 ~ 120 %', is(mode, 4)),
      number('FixedQPower', 332, '-6000 ~ 6000 Var', is(mode, 5)),
      number('Q3Tau', 348, '0.0 ~ 60.0 s'),
    ].map(assumed),
  ])
