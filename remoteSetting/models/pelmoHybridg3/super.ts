/*
 * Offers the open-loop time, test values and a reset command at fixed registers.
 */
import { choice, command, number, numbers, section } from '../../../device/rows.ts'
import { boxName, offOn } from '../families/pelmo/common.ts'

/**
 * Twenty numbers, 281 to 300; the last is also the end of the readable range in line.ts.
 */
const settings = Array.from({ length: 20 }, (_, index) => 281 + index)

export default [
  section('OpenLoopTime', [number('OpenLoopTime', 272, '0 ~ 65535')]),
  section(
    [boxName, 'Test'],
    [
      choice('Test', 275, offOn),
      number('TestFactor', 276, '0 ~ 65535'),
      ...numbers('TestSetting', settings, '0 ~ 65535'),
    ],
  ),
  section('Reset', [command('ResetInverterE2PROM', 390)]),
]
