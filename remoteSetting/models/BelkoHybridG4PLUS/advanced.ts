/*
 * Builds the advanced page by handing advancedOf this model's reactive modes, extra rows and
 * sections. The modes are worked out from the grid standard each time they are asked for. Most
 * registers come from two counters, so the place of a row in the code also decides where its value
 * is stored.
 */
import { onSite } from '../../../device/facts.ts'
import { scaled, type Words } from '../../../device/places.ts'
import { choice, custom, number, section } from '../../../device/rows.ts'
import { generator } from '../blocks/generator.ts'
import { gridBias } from '../blocks/gridBias.ts'
import { gridConnection } from '../blocks/gridConnection.ts'
import { meters } from '../blocks/meters.ts'
import { mpptScans } from '../blocks/mpptScans.ts'
import { free } from '../blocks/registers.ts'
import { onOff } from '../blocks/switched.ts'
import {
  advancedOf,
  byFrequency,
  everyMode,
  generatorRegisters,
  modesBy,
  safetyCode,
} from '../families/threePhase/advanced.ts'

/**
 * Each call hands out a register, so a row put in between or moved would shift those after it.
 */
const reg = free(550)
/** Added later: the numbers above must not shift. */
const later = free(620)

const curves = { '=Curve_A': 1, '=Curve_B': 2 }
/**
 * A function, because it is used twice and each use needs a register of its own; a shared constant
 * would tie both rows to one.
 */
const fixedCurve = () => [choice('FixedCurve', later(), { ...curves, '=Curve_C': 3 })]

const usual = modesBy({ '01235': [7], '0125': [12, 16, 17, 18, 20, 24] })
/**
 * Standard 5 keeps three of the shared modes and gives codes 3 to 5 labels of its own. Standard 55
 * gets every shared mode and code 6 as well. Any other standard goes to the usual table.
 */
function modes(at: Words) {
  const { Off, OverExcited1, UnderExcited1 } = everyMode
  if (at(safetyCode) === 5) return { Off, OverExcited1, UnderExcited1, '=PF-Watt': 3, '=Var-Volt': 4, '=Q Mode': 5 }
  return at(safetyCode) === 55 ? { ...everyMode, 'Q(p)': 6 } : usual(at)
}

/**
 * The registers are taken as this list is evaluated, from top to bottom, so gridConnection draws
 * its numbers before FrequencyChange does. PVINVMaxPower is stored in tenths of its size: 300000 W
 * becomes 30000, which fits a 16-bit register.
 */
export default advancedOf({
  modes,
  reactive: { byPower: true, choices: { byFactor: { '=a': 0, '=b': 1 }, curves } },
  own: [
    generator(generatorRegisters, number('GenMinPower', later(), '0 ~ 60000 W')),
    section('TenMinuteVoltage', [
      choice('TenMinuteVoltage', later(), onOff),
      number('VoltageLimit', 320, '230.0 ~ 300.0 V'),
    ]),
    ...gridConnection(reg),
    section('FrequencyChange', [
      choice('FrequencyChange', reg(), onOff),
      number('FrequencyChangeLimit', reg(), '0.00 ~ 10.00 Hz/s'),
      number('OperateTime', reg(), '0 ~ 5000 ms'),
    ]),
    ...byFrequency(
      [...fixedCurve(), number('PowerStep', later(), '0 ~ 100 %'), choice('=AFUN', later(), onOff)],
      fixedCurve(),
    ),
    meters(reg.named(), { more: later.named(), codes: { Disable: 0, Meter: 1, '=CT': 2 } }),
    mpptScans(370, 371, 372),

    gridBias(190, reg()),
    section('microGridFunction', [
      choice('MicroGrid', 225, onOff),
      number('PVINVMaxPower', scaled(0.1, reg()), '0 ~ 300000 W'),
    ]),
    section('ARCCheck', [choice('Arc_Enable', reg(), onOff)]),
    section('BatteryChargesCar', [
      choice('BatteryChargesCar', reg(), onOff),
      number('Charge_battery_to', reg(), '10 ~ 100 %'),
    ]),
    section('WindTurbine', [custom(() => import('../../components/WindTurbine.vue'))], (at) => !at(onSite)),
    'Global_MPPT',
    section('PvConnection', [choice('PvConnection', reg(), { Multi: 0, Comm: 1 })]),
    '=Vexara485',
    section('=Hobrin', [choice('=Hobrin', later(), onOff)]),
  ],
  tested: [9, 12, 38, 39],
})
