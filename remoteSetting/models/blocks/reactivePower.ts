import { signed, type Place, type Words } from '../../../device/places.ts'
import { choice, is, number, numbers, section, where, type ChoiceRow, type Row } from '../../../device/rows.ts'
import type { Free } from './registers.ts'
import { switched } from './switched.ts'

type Codes = Record<string, number>
type Limit = string | ((at: Words) => string)
type Locks = (direction: number) => [lockIn: Limit, lockOut: Limit]

/** What there is to choose from: the direction or the curve of the power factor, and the curves of Q(u) and Q(P). */
interface Choices {
  directions?: Codes
  byFactor?: Codes
  curves?: Codes
  /** What else is asked of the power factor's curve. */
  more?: Row[]
}

export interface Reactive {
  /** It can also go by its active power, Q(P). */
  byPower?: true
  /** Between which voltages the power factor follows the power. */
  locks?: Locks
  choices?: Choices
}
const usualLocks: Locks = () => ['180.0 ~ 300.0 V', '180.0 ~ 300.0 V']
const usualChoices: Choices = { directions: { Capacitive: 0, Inductive: 1 }, curves: { '=a': 0, '=b': 1 } }
const chosen = (label: string, reg: number, codes?: Codes) => (codes ? [choice(label, reg, codes)] : [])

/** The range comes from two more registers: the least and the most that the device can give. */
export function fixedPower(reg: number, least: number, most: number) {
  const place: Place = { ...signed(reg), bits: { [reg]: 0xffff, [least]: 0, [most]: 0 } }
  return number('FixedQPower', place, (at) =>
    at(most) ? `${signed(least).read(at)} ~ ${at(most)} Var` : '-30000 ~ 30000 Var',
  )
}

/** Reactive power, by modes of which each has its own rows. */
export function reactivePower(
  reg: Free,
  modes: ChoiceRow['options'],
  { byPower, locks = usualLocks, choices = usualChoices }: Reactive = {},
) {
  const { directions, byFactor, curves, more = [] } = choices
  const [mode, direction] = [reg(), reg()]
  const [lockIn, lockOut] = locks(direction)
  const inMode = (code: number, rows: Row[]) => where(is(mode, code), rows)
  return section('PowerFactor', [
    choice('PowerFactorMode', mode, modes),
    number('PowerFactor', reg(), '0.80 ~ 1.00', is(mode, 1, 2)),
    ...inMode(3, [
      ...chosen('CurveDirection', direction, directions),
      ...chosen('CurveSetting', direction, byFactor),
      ...more,
      ...numbers('PowerFactor_Point', reg.some(4), '0.80 ~ 1.00'),
      ...numbers('Power_Point', reg.some(4), '0 ~ 100 %'),
      number('=3Tau', reg(), '0 ~ 60 s'),
      ...switched('LockFunction', reg(), [
        number('LockInVoltage', reg(), lockIn),
        number('LockOutVoltage', reg(), lockOut),
      ]),
    ]),
    ...inMode(4, [
      ...chosen('CurveSetting', reg(), curves),
      ...numbers('Voltage_Point', reg.some(4), '115.0 ~ 312.0 V'),
      ...numbers('ReactivePower_Point', reg.some(4), '-60.00 ~ 60.00 %'),
      choice('=K', signed(reg()), { '=-0.1': -1, '=0.1': 1 }),
      number('=3Tau', reg(), '0 ~ 60 s'),
      number('DelayTime', reg(), '0 ~ 60 s'),
      ...switched('LeastPowerFactor', reg(), [number('PowerFactor', reg(), '0.00 ~ 1.00')]),
      ...switched('LockFunction', reg(), [
        number('LockInPower', reg(), '0 ~ 100 %'),
        number('LockOutPower', reg(), '0 ~ 100 %'),
      ]),
    ]),
    ...inMode(5, [fixedPower(reg(), reg(), reg()), number('=3Tau', reg(), '0 ~ 60 s')]),
    ...(byPower
      ? inMode(6, [
          ...chosen('CurveSetting', reg(), curves),
          ...numbers('ReactivePower_Point', reg.some(4), '-60.00 ~ 60.00 %'),
          ...numbers('Power_Point', reg.some(4), '-100 ~ 100 %'),
          number('=3Tau', reg(), '0 ~ 80 s'),
          ...switched('LockFunction', reg(), [
            number('LockInVoltage', reg(), '115.0 ~ 312.0 V'),
            number('LockOutVoltage', reg(), '115.0 ~ 312.0 V'),
          ]),
        ])
      : []),
  ])
}
