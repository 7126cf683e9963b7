import type { Words } from '../../../device/places.ts'
import { choice, number, numbers, section } from '../../../device/rows.ts'
import { backupOutput } from '../blocks/backupOutput.ts'
import { generator } from '../blocks/generator.ts'
import { gridBias } from '../blocks/gridBias.ts'
import { reactivePower } from '../blocks/reactivePower.ts'
import { free } from '../blocks/registers.ts'
import { anyTested } from '../blocks/selfTest.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf, safetyCode } from '../families/singlePhase/advanced.ts'
import { has } from '../families/singlePhase/features.ts'
import { byFrequency, byVoltage } from '../families/singlePhase/grid.ts'

const reg = free(550)
/** Added later: the numbers above must not shift. */
const later = free(560)
const latest = free(580)

/** One grid standard has words of its own, and only two know Q(P). */
function modes(at: Words) {
  const standard = at(safetyCode)!
  return {
    Off: 0,
    OverExcited1: 1,
    UnderExcited1: 2,
    ...(standard === 5 ? { '=PF-Watt': 3, '=Var-Volt': 4, '=Q Mode': 5 } : { 'PF(P)': 3, 'Q(u)': 4, FixedQPower: 5 }),
    ...(has(4)(at) && [29, 41].includes(standard) && { 'Q(p)': 6 }),
  }
}

/** Here code 0 means none. */
const choices = {
  directions: { '=NULL': 0, Capacitive: 1, Inductive: 2 },
  more: [choice('CurveSetting', latest(), { '=NULL': 0, '=Curve_A': 1, '=Curve_B': 2, '=Curve_C': 3 })],
  curves: { '=NULL': 0, '=A': 1, '=B': 2, '=C': 3 },
}
const inUse = () => [
  choice('Function', later(), onOff),
  choice('CurveSetting', latest(), { '=NULL': 0, '=a': 1, '=b': 2 }),
]

export default advancedOf({
  modes,
  own: [
    reactivePower(free(400), modes, { byPower: true, choices }),
    byVoltage(numbers('SetPuPower', [167, 104, 168, 169], '0 ~ 100 %'), [
      ...numbers('ChargeResponseV', later.some(2), '180.0 ~ 230.0 V'),
      ...numbers('ChargePower', later.some(2), '0 ~ 100 %'),
    ]),
    backupOutput({ frequency: 135, minSoc: 136, leave: 192, super: 222 }, [choice('UPS_Switch', 194, onOff)]),
    generator(free(360).named({ periods: 37 }), number('GenMinPower', later(), '0 ~ 60000 W')),
    gridBias(190, later()),
    'GridReconnection',
    section('FrequencyChange', [
      choice('FrequencyChange', reg(), onOff),
      number('FrequencyChangeLimit', reg(), '0.00 ~ 10.00 Hz/s'),
      number('OperateTime', reg(), '0 ~ 5000 ms'),
    ]),
    ...byFrequency([...inUse(), choice('=AFUN', latest(), onOff)], inUse(), { Asymmetry: 0, Symmetry: 1 }),
    '=Vexara485',
    section('=Hobrin', [choice('=Hobrin', latest(), onOff)]),
    'PgridBiass',

    section('ARCCheck', [choice('Arc_Enable', reg(), onOff)]),
    section('BatteryChargesCar', [
      choice('BatteryChargesCar', reg(), onOff),
      number('Charge_battery_to', reg(), '10 ~ 100 %'),
    ]),
    section('ShutDown', [choice('ShutDown', reg(), onOff)]),
  ],
  tested: anyTested,
})
