import { scaled, type Words } from '../../../device/places.ts'
import {
  asked,
  choice,
  command,
  custom,
  divider,
  measured,
  number,
  password,
  section,
  show,
  thenRead,
  time,
  unsaved,
} from '../../../device/rows.ts'
import { gridStandards } from '../../shell/gridStandards.ts'
import battery from './battery.ts'
import { countsVolts, feature, onOff, safetyCode } from './common.ts'
import grid from './grid.ts'

const standards = gridStandards(46)
const offOn = { Off: 0, ON: 1 }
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

const generator = { Disable: 0, ManualControl: 1, DryContactControl: 2 }
const generatorAtGrid = { Disable: 0, ATSManualControl: 1, DryContactControl: 2 }
const byDryContact = (at: Words) => at(173) === 2

/** Three periods in which the battery is charged whatever the work mode says, seven registers each. */
const forcedCharge = [1, 2, 3].flatMap((period) => {
  const first = 272 + 7 * (period - 1)
  const inUse = (at: Words) => at(first) === 1
  const fromGenerator = (at: Words) => inUse(at) && at(first + 3) === 1
  return [
    divider(['ForcedChargePeriod', ` ${period}`]),
    choice(['ForcedChargePeriod', period], first, onOff),
    time(['Start_Time', period], first + 1, inUse),
    time(['EndTime', period], first + 2, inUse),
    choice('ChargeFromGen', first + 3, onOff, inUse),
    number('MaxChargePower', first + 4, '0 ~ 8000 W', fromGenerator),
    number('Charge_battery_to', first + 5, '10 ~ 100', (at) => fromGenerator(at) && countsVolts(at) === 0),
    number('Charge_battery_to', first + 6, '40.0 ~ 60.0', (at) => fromGenerator(at) && countsVolts(at) !== 0),
  ]
})

const allowedDischarge = [1, 2, 3].flatMap((period) => [
  divider(['AllowedDischargePeriod', ` ${period}`]),
  time(['Start_Time', period], 291 + 2 * period),
  time(['EndTime', period], 292 + 2 * period),
])

export default [
  ...battery,
  section('SafetyCode', [
    asked(
      { field: 'Data' },
      thenRead(
        800,
        choice('SafetyCode', 61, () => standards()),
      ),
    ),
  ]),
  ...grid,
  section(
    'MaxUtilityGenChargeCurrent',
    [number('MaxUtilityGenChargeCurrent', 162, '0 ~ 100')],
    (at) => feature(1)(at) === 1,
  ),
  section('PowerLimit', [number('PowerLimit', 101, '0 ~ 100 %')]),
  section('PgridBiass', [
    choice('PgridBiass', 190, { Disable: 0, Grid_DorviG4: 1, INV_DorviG4: 2 }),
    number('PgridPower', 237, '1 ~ 500 W'),
  ]),
  section('Main_Breaker_Limit', [number('Main_Breaker_Limit', 112, '10 ~ 100 A')]),
  section('Self_Test', [custom(() => import('../../pages/SelfTest.vue'))], (at) => [9, 32].includes(safetyCode(at)!)),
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
    divider('referenceBatterySOC', (at) => countsVolts(at) === 0),
    number('ON', 303, '10 ~ 100', (at) => countsVolts(at) === 0),
    number('OFF', 304, '10 ~ 100', (at) => countsVolts(at) === 0),
    divider('referenceBatteryVoltage', (at) => countsVolts(at) !== 0),
    number('ON', 305, '0.0 ~ 65.0', (at) => countsVolts(at) !== 0),
    number('OFF', 306, '0.0 ~ 65.0', (at) => countsVolts(at) !== 0),
    number('referencePVPower', 307, '0 ~ 8000'),
  ]),
  section('GeneratorFunction', [
    choice('GeneratorPortSelect', 241, { '=Gen Port': 0, '=Grid Port': 1 }),
    choice('Function_Select', 173, (at) => (at(241) === 1 ? generatorAtGrid : generator)),
    number('GENRatedPower', 174, '0 ~ 60000 W'),
    number('GenMinPower', 149, '0 ~ 60000 W'),
    section(
      'Start_Gen_Method',
      [
        number('Switch_on_SoC', 96, '0 ~ 100 %', (at) => countsVolts(at) === 0),
        number('Switch_off_SoC', 98, '0 ~ 100 %', (at) => countsVolts(at) === 0),
        number('Switch_On_Voltage', 242, '40.0 ~ 65.0 V', (at) => countsVolts(at) === 1),
        number('Switch_Off_Voltage', 243, '40.0 ~ 65.0 V', (at) => countsVolts(at) === 1),
        choice('Immediately', 60, offOn),
      ],
      byDryContact,
    ),
    number('MaxRunTime', 107, '0 ~ 60000 Min', byDryContact),
    number('MinRestTime', 108, '0 ~ 60000 Min', byDryContact),
    section('AllowWork', [time('Start_Time', 195), time('StopTime', 196)], byDryContact),
    section('ChargeDischargePeriod', [
      section('ForcedChargePeriod', forcedCharge),
      section('AllowedDischargePeriod', allowedDischarge),
    ]),
  ]),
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
  section('NewPassword', [password('', 80)]),
]
