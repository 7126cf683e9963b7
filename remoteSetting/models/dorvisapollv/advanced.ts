import { scaled } from '../../../device/places.ts'
import { choice, command, divider, is, number, password, section, show, unsaved } from '../../../device/rows.ts'
import { backupOutput } from '../blocks/backupOutput.ts'
import { modbus, ownPort } from '../blocks/communication.ts'
import { gridBias } from '../blocks/gridBias.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { meters } from '../blocks/meters.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { onOff } from '../blocks/switched.ts'
import { has } from '../families/singlePhase/features.ts'
import battery from './battery.ts'
import { inPercent, notInPercent, safetyCode } from './common.ts'
import generator from './generator.ts'
import grid from './grid.ts'

const strengths = { Off: 0, low: 1, Middle: 2, High: 3 }

export default [
  ...battery,
  gridStandard(safetyCode),
  ...grid,
  section('MaxUtilityGenChargeCurrent', [number('MaxUtilityGenChargeCurrent', 162, '0 ~ 100')], has(1)),
  section('PowerLimit', [number('PowerLimit', 101, '0 ~ 100 %')]),
  gridBias(190, 237),
  section('Main_Breaker_Limit', [number('Main_Breaker_Limit', 112, '10 ~ 100 A')]),
  selfTest(is(safetyCode, 9, 32)),
  backupOutput(
    { frequency: 135, minSoc: 136, leave: 192, super: 222 },
    [choice('UPS_Switch', 194, onOff)],
    [section('EPSMute', [choice('Mute', 49, onOff)])],
  ),
  section('genPortUse', [
    choice('genPortUse', 240, { '=None': 0, '=Smart Load': 1, '=Generator': 2, '=MicroGrid': 3 }),
  ]),
  section('Smart_Load', [
    choice('onGridAlwaysOn', 301, onOff),
    choice('offGridAlwaysOff', 302, onOff),
    divider('referenceBatterySOC', inPercent),
    number('ON', 303, '10 ~ 100', inPercent),
    number('OFF', 304, '10 ~ 100', inPercent),
    divider('referenceBatteryVoltage', notInPercent),
    number('ON', 305, '0.0 ~ 65.0', notInPercent),
    number('OFF', 306, '0.0 ~ 65.0', notInPercent),
    number('referencePVPower', 307, '0 ~ 8000'),
  ]),
  generator,
  section('microGridFunction', [
    choice('MicroGrid', 156, onOff),
    number('PVINVMaxPower', scaled(0.1, 52), '0 ~ 60000 W'),
  ]),
  section('ParallelSetting', [
    choice('Master_Slaver_Settings', 99, { Free: 0, '=Master': 1, '=Slave': unsaved(2) }),
    show('Parallel_Numbers', 238),
    choice('Resistance_Switch', 239, { Off: 0, ON: 1 }),
  ]),
  ownPort({ partner: 189, rate: 115, address: 114, charger: 219, box: 220 }),
  modbus({ rate: 103, address: 102 }),
  meters(
    { kind: 109, first: 110, second: 111, firstWay: 152, secondWay: 153, check: 218, cyclic: 221 },
    { late: true },
  ),
  section('Global_MPPT', [
    choice('Global_MPPT', 175, strengths),
    choice(['MPPT', 1], 106, strengths),
    choice(['MPPT', 2], 53, strengths),
  ]),
  section('DI_DOOption', [
    choice('=DI1', 154, { Disable: 0, GenState: 1 }),
    choice('=DI2', 155, { Disable: 0, EmergStop: 1 }),
    choice('=DO1', 197, { Disable: 0, Gen: 1 }),
  ]),
  section('HotStandby', [choice('HotStandby', 191, { Disable: 1, Enable: 0 })]),
  section('Reset', [
    command('Reset_ErrorLog', 20, 4),
    command('ClearInverterHistory_dorviHARNU', 20, 64),
    command('Reset_Meter_CT_1', 20, 16),
    command('Reset_Meter_CT_2', 20, 32),
    command('Restorefactorysettings', 20, 8),
    command('ClearOverloadFault', 20, 2),
  ]),
  section('NewPassword', [password('NewPassword', 80)]),
]
