/*
 * Lists the sections of the advanced page in order, with those for the grid and the generator
 * taken from their own modules. A row names its register, or half of one, and the codes it may
 * hold. The self test and the transfer switch carry a condition on what the device reports.
 */
import { bits, high, low, scaled } from '../../../device/places.ts'
import { choice, command, divider, guessed, mayBe, number, password, section } from '../../../device/rows.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { switched } from '../blocks/switched.ts'
import { isItalian, onOff, safetyCode } from './common.ts'
import generator from './generator.ts'
import grid from './grid.ts'

/** It stands among what the device is able to do. */
const hasTransferSwitch = mayBe(bits(171, 2), 1)

/**
 * The two power limit rows share register 76: the switch is its low byte and the percentage its
 * high one. 80 % and Disable make 256 * 80 + 160 = 20640, and switching on changes that to 20641.
 * A save must therefore keep the other half. Slave is listed but can't be chosen.
 */
export default [
  gridStandard(safetyCode),
  section('BatteryType', [choice('BatteryType', 91, { Lead_Acid: 160, Lithium: 161 })]),
  section('Islanding', [choice('ActiveIslanding', 92, onOff), choice('PassiveIslanding', 93, onOff)]),
  section(
    'GridTiedMinSoc',
    switched('=Grid-Tied Min Set', 94, [number('=Grid-Tied Min Soc', 95, '30 ~ 100 %')], onOff),
  ),
  selfTest(isItalian),
  section('DorviG3.EPS', [choice('Eps_Enable', 122, onOff)]),
  section('MeterCt_Set', [
    choice('SensorSelect', 89, { Meter: guessed(160), CT: guessed(161) }),
    number('CT_Ratio', 281, '100 ~ 20000'),
    choice('Installation_Check_BelkoWENDRALV', 198, onOff),
    choice('Meter2En', 208, onOff),
  ]),
  section('BelkoGRESH.PowerLimit', [
    choice('Unbalance_Output', 197, onOff),
    number('PelmoHybridG2.UserValue', scaled(0.1, 77), '0 ~ 300000 W'),
    divider('Active_Power_Limit'),
    choice('LimitActivePowerEn', low(76), onOff),
    number('ActivePower', high(76), '0 ~ 100 %'),
  ]),
  ...grid,
  generator,
  section('ParallelSetting', [
    choice('ParallelSetting', 207, {
      Free: guessed(160),
      Master: guessed(161),
      Slave: { ...guessed(162), disabled: true },
    }),
  ]),
  section('ATSEnable', [choice('ATSEnable', 284, onOff)], hasTransferSwitch),
  section('Reset', [command('Restorefactorysettings', 73, 170), command('ResetErrorLog', 75, 170)]),
  section('New_Password', [password('New_Password', 6)]),
]
