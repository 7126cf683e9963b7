/*
 * Lays out the advanced page of this line, partly on fixed registers and partly on numbers drawn
 * from one shared counter. Nearly all functions that support the grid are switched by bits of one
 * register through support(), with their settings in the rows behind each switch. On site,
 * switching on one of the four reactive modes therefore also clears the bits of the other three,
 * while bit 12, the reference of its own within Q(u), is left alone.
 */
import { high, low, scaled } from '../../../device/places.ts'
import { choice, divider, measured, number, password, section } from '../../../device/rows.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { free } from '../blocks/registers.ts'
import { onOff, switched } from '../blocks/switched.ts'
import { safetyCode } from '../families/older/common.ts'
import { byPower, byVoltage } from '../families/pelmo/reactivePower.ts'
import { support } from './gridSupport.ts'

/**
 * reg() takes no argument, so the register of a row depends on how many calls came before it.
 * Adding, removing or moving a row that calls it shifts all later ones, also those inside
 * byVoltage() and byPower(), which draw from the same counter. New rows that mustn't disturb the
 * others belong at the end or on a fixed register.
 */
const reg = free(600)
/**
 * The codes start at 1 for the power factor (1 and 2) but at 0 for the fixed reactive power (0 and
 * 1).
 */
const inductive = (first: number) => ({ Inductive: first, Capacitive: first + 1 })

/** How long each limit may be exceeded: the farther off, the shorter. */
const stages = (name: string, one: number, range: string, limits: number[], timed = limits.length) =>
  section(
    name,
    switched(
      'Function',
      support(one),
      limits.flatMap((limit, index) => [
        number([`${name}Stage`, index + 1], limit, range),
        ...(index < timed ? [number([`${name}TimeStage`, index + 1], reg(), '0 ~ 60000 ms')] : []),
      ]),
    ),
  )

/**
 * Arguments are evaluated before stages() runs: for UnderVoltage the second limit takes the first
 * number, and the three times take the next three. OverVoltage has a time for its first stage only
 * and takes one, the two frequency sections take two each. That makes nine calls before
 * GridReconnection, whose first row gets the tenth number.
 */
export default [
  gridStandard(safetyCode),
  section('GridProtection', [
    stages('UnderVoltage', 1, '40.0 ~ 276.0 V', [207, reg(), 200]),
    stages('OverVoltage', 2, '180.0 ~ 300.0 V', [208, 201], 1),
    stages('UnderFrequency', 3, '45.00 ~ 60.00 Hz', [209, 202]),
    stages('OverFrequency', 4, '50.00 ~ 65.00 Hz', [210, 203]),
  ]),
  section('GridReconnection', [
    number('LowVoltage', reg(), '40.0 ~ 276.0 V'),
    number('HighVoltage', reg(), '180.0 ~ 300.0 V'),
    number('LowFrequency', reg(), '45.00 ~ 60.00 Hz'),
    number('HighFrequency', reg(), '50.00 ~ 65.00 Hz'),
    number('ReconnectionTime', reg(), '0 ~ 3599 s'),
  ]),
  section(
    'PowerGradient',
    switched('PowerGradient', support(5), [
      number('NormalGradient', reg(), '0 ~ 100 %/s'),
      number('SoftStart', reg(), '0 ~ 100 %/s'),
    ]),
  ),
  section('Reactive_modes', [
    section(
      'PowerFactor',
      switched('Function', support(6), [
        choice('CurveDirection', low(24), inductive(1)),
        number('PowerFactor', scaled(100, high(24)), '0.80 ~ 1.00'),
      ]),
    ),
    section(
      'Q(u)',
      switched('Function', support(7), [
        ...byVoltage(reg),
        ...switched('OwnReference', support(12), [
          number('ReferenceVoltage', reg(), '80 ~ 120 %'),
          number('ReferenceTime', reg(), '0 ~ 5000 s'),
        ]),
      ]),
    ),
    section('Q(p)', switched('Function', support(10), byPower(reg))),
    section(
      'FixedQPower',
      switched('Function', support(11), [
        choice('CurveDirection', reg(), inductive(0)),
        number('FixedQPower', reg(), '0 ~ 60 %'),
      ]),
    ),
  ]),
  section(
    'FrequencyWatt',
    switched('Function', support(8), [
      measured('Hz', choice(['StartFrequency', 1], reg(), { '=60.10': 6010, '=60.04': 6004 })),
      measured('Hz', choice(['StartFrequency', 2], reg(), { '=59.90': 5990, '=59.96': 5996 })),
      ...['OverFrequency', 'UnderFrequency'].flatMap((side) => [
        divider(side),
        number('DeadBand', reg(), '0.000 ~ 1.000 Hz'),
        number('Droop', reg(), '2.0 ~ 12.0 %'),
      ]),
      divider(''),
      number('ResponseTime', reg(), '0.2 ~ 60.0 s'),
    ]),
  ),
  section(
    'puFunction',
    switched('Function', support(9), [
      ...[3, 4].map((point) => number(['ResponseV', point], reg(), '100 ~ 120 %')),
      ...[2, 3].map((point) => number(['SetPuPower', point], reg(), '0 ~ 100 %')),
      number('PowerSlope', reg(), '0 ~ 100 %'),
      number('ResponseTime', reg(), '0.5 ~ 60.0 s'),
    ]),
  ),
  section('FrequencyReserve', [
    number('StartFrequency', reg(), '45.00 ~ 65.00 Hz'),
    number('Droop', reg(), '2.0 ~ 12.0 %'),
    number('ReservedCapacity', reg(), '0 ~ 100 %'),
  ]),
  section('ExportControl', [number('ExportLimit', 8, '0 ~ 60000 W')]),
  section('PowerLimit', [number('PowerLimit', reg(), '0 ~ 60000 W')]),
  section('Battery', [
    number('MinSoc', 231, '10 ~ 100 %'),
    number('MaxChargeCurrent', scaled(100, 235), '0.00 ~ 300.00 A'),
    number('MaxDischargeCurrent', scaled(100, 236), '0.00 ~ 300.00 A'),
    number('ChargeFromGridBelow', reg(), '0 ~ 100 %'),
    choice('WakeBattery', reg(), onOff),
    ...switched('MiddleSoc', reg(), [number('Charge_battery_to', reg(), '10 ~ 100 %')]),
  ]),
  section('Global_MPPT', [choice('Global_MPPT', reg(), onOff)]),
  section('GridVoltage', [choice('GridVoltage', reg(), { '=240V': 1 })]),
  section('MeterCtReversed', [choice('MeterCtReversed', reg(), onOff)]),
  section('NewPassword', [password('NewPassword', reg())]),
]
