/*
 * Lists power limits, arc check, meter and debugging values at fixed registers. The value rows
 * stay within what line.ts calls known or readable: 199, 405 to 635 and 750 to 753. The reset
 * command lies outside.
 */
import { high, scaled, signed } from '../../../device/places.ts'
import { choice, command, is, number, readable, section } from '../../../device/rows.ts'
import { onOff } from '../blocks/switched.ts'
import { boxName, gridMeter, hardwareVersion, offOn } from '../families/pelmo/common.ts'

/**
 * Tenths of a percent in a signed word: 1000.0 is held as 10000, and -2.5 as 65511. protocol.ts
 * gives 634 and 635 the same scale, so the two places must agree.
 */
const adjusted = (label: string, reg: number) => number(label, scaled(10, signed(reg)), '-1000.0 ~ 1000.0 %')

/**
 * ArcSensitivity shows only while 583 is 1. MeterRange is the high half of 199, whose low half is
 * Home_Backup_Mode on the advanced page.
 */
export default [
  section('PowerLimit', [
    choice('LimitActivePowerEn', 428, onOff),
    number('ActivePowerLimit', scaled(100, 429), '0.00 ~ 100.00 %'),
    number('FactoryPowerLimit', 430, '0 ~ 60000 W'),
  ]),
  section('ARCCheck', [choice('Arc_Enable', 583, onOff), number('ArcSensitivity', 584, '0 ~ 100', is(583, 1))]),
  section(boxName, [
    hardwareVersion(633),
    choice('MeterResponse', 602, { SlowResponse: 160, FastResponse: 161 }),
    // The other half of this register can be written.
    readable(choice('MeterRange', high(199), { '=200A': 160, '=400A': 161 })),
  ]),
  section('GridMeter', [gridMeter(600), adjusted('ImportAdjustment', 634), adjusted('FeedInAdjustment', 635)]),
  section('QuickPowerSupply', [choice('QuickPowerSupply', 753, offOn)]),
  section('SolarChargerUse', [number('SolarChargerUse', 405, '0 ~ 255')]),
  section('OpenLoopTime', [number('OpenLoopTime', 604, '0 ~ 255')]),
  section('DebugSetting', [number('DebugSetting', 750, '0 ~ 65535')]),
  section('Reset', [command('ResetInverterE2PROM', 705)]),
]
