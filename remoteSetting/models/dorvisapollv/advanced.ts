import { scaled } from '../../../device/places.ts'
import {
  asked,
  choice,
  command,
  divider,
  is,
  measured,
  number,
  password,
  section,
  show,
  thenRead,
  unsaved,
} from '../../../device/rows.ts'
import { gridStandards } from '../gridStandards.ts'
import { selfTest } from '../selfTest.ts'
import battery from './battery.ts'
import { feature, inPercent, notInPercent, offOn, onOff, safetyCode } from './common.ts'
import generator from './generator.ts'
import grid from './grid.ts'

const strengths = { Off: 0, low: 1, Middle: 2, High: 3 }
const directions = { Positive: 0, '=Negative': 1 }
const baudRates = {
  '=115200': 0,
  '=57600': 1,
  '=56000': 2,
  '=38400': 3,
  '=19200': 4,
  '=14400': 5,
  '=9600': 6,
}

export default [
  ...battery,
  section('SafetyCode', [thenRead(800, asked({ field: 'Data' }, choice('SafetyCode', safetyCode, gridStandards(46))))]),
  ...grid,
  section('MaxUtilityGenChargeCurrent', [number('MaxUtilityGenChargeCurrent', 162, '0 ~ 100')], feature(1)),
  section('PowerLimit', [number('PowerLimit', 101, '0 ~ 100 %')]),
  section('PgridBiass', [
    choice('PgridBiass', 190, { Disable: 0, Grid_DorviG4: 1, INV_DorviG4: 2 }),
    number('PgridPower', 237, '1 ~ 500 W'),
  ]),
  section('Main_Breaker_Limit', [number('Main_Breaker_Limit', 112, '10 ~ 100 A')]),
  selfTest(is(safetyCode, 9, 32)),
  section('EPS_setting', [
    section('EPSMute', [choice('Mute', 49, onOff)]),
    measured('Hz', choice('Frequency', 135, { '=50': 0, '=60': 1 })),
    number('MinSoc', 136, '10 ~ 25 %'),
    number('MinESCSOC', 192, '15 ~ 100 %'),
    choice('SuperBackup', 222, onOff),
    choice('UPS_Switch', 194, onOff),
  ]),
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
    choice('Resistance_Switch', 239, offOn),
  ]),
  section('=Vexara485', [
    choice('Function_Select', 189, {
      '=COM485': 0,
      EVCharger: 1,
      '=Kolvane': 2,
      AdaptBoxG2_teq: 3,
      EVC_AdaptBoxG2_teq: 4,
    }),
    choice('Baud_Rate', 115, baudRates),
    number('Com485_Address', 114, '1 ~ 255'),
    number('EVChargerAddress', 219, '1 ~ 255'),
    number('AdaptBoxG2_Address', 220, '1 ~ 255'),
  ]),
  section('Modbus', [choice('Baud_Rate', 103, baudRates), number('Address', 102, '1 ~ 255')]),
  section('MeterCTSettings', [
    choice('ModeSelect', 109, { Meter: 0, '=CT': 1 }),
    // Waits for the next read.
    number('Meter1ID', 110, '1 ~ 200', (_, asRead) => asRead(109) !== 1),
    number('Meter2ID', 111, '1 ~ 200'),
    choice('Meter/CT1_Direction', 152, directions),
    choice('Meter/CT2_Direction', 153, directions),
    divider('Meter_CT_Check'),
    choice('Installation_Check', 218, onOff),
    choice('Cyclic_Check', 221, onOff),
  ]),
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
