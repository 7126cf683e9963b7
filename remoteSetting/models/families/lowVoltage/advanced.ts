/*
 * Builds the advanced settings as two exports: the grid standard, and a list with the other
 * sections. Many settings name no register of their own but draw one from two shared counters
 * while the module loads, so the order in which the expressions run is part of the register map.
 * Rows built ahead of the list, such as the reactive power curves and the generator periods, take
 * their registers before anything that is drawn inside it. A few registers are kept in constants
 * because they are both a setting and the condition for showing other rows.
 */
import { accessLevel } from '../../../../device/facts.ts'
import { hourHigh, scaled, signed } from '../../../../device/places.ts'
import {
  choice,
  command,
  divider,
  is,
  mayBe,
  number,
  numbers,
  password,
  section,
  time,
  together,
  where,
} from '../../../../device/rows.ts'
import { gridStandard } from '../../blocks/gridStandard.ts'
import { protection } from '../../blocks/protection.ts'
import { free } from '../../blocks/registers.ts'
import { anyTested, selfTest } from '../../blocks/selfTest.ts'
import { switched } from '../../blocks/switched.ts'
import { excitation, inPercent, inVolts, onOff, safetyCode, thousandths } from './common.ts'

/**
 * Each call takes the next register, so a call that is added, removed or moved gives every later
 * setting of this counter another register, even where the page looks the same.
 */
const reg = free(400)
/** Added later: the numbers above must not shift. */
const later = free(600)
/**
 * Drawn before the protection limits although its row comes after them on the page; the conditions
 * below need the register, too.
 */
const mode = reg()
const control = later()
/**
 * Takes its registers from the same counter, between the mode and the fixed reactive power.
 * Building it inside the list instead would move all that follows.
 */
const limits = protection(reg)

/**
 * One register for each label, in the order of the labels: sorting them or putting a new one in
 * the middle reassigns the switches after it.
 */
const switches = (...labels: string[]) => labels.map((label) => choice(label, reg(), onOff))
const sensitivities = { '=1': 0, '=2': 1, '=3': 2 }
const directions = { 'BelkoGRESHG2.Positive': 0, 'BelkoGRESHG2.Nesitive': 1 }

/**
 * Stands apart from the list below so that it draws its register before the curve's direction
 * does.
 */
const fixedPower = number('FixedQPower', signed(reg()), '-60.00 ~ 60.00 %', is(mode, 1))
/**
 * Drawn ahead of the curve's rows because it is both the value of a choice and the condition for
 * the points: they show for 1 and 2, not for 0.
 */
const direction = reg()

/**
 * The rows for modes 1, 4 and 5; the row for mode 0 is in the list below. All of them are built
 * whatever the mode is, since conditions only decide what is shown. So the registers stay the same
 * when the mode changes.
 */
const reactivePower = [
  fixedPower,
  ...where(is(mode, 4), [
    choice('CurveDirection', direction, { Disable: 0, Inductive: 1, Capacitive: 2 }),
    ...where(is(direction, 1, 2), [
      ...numbers('Power_Point', reg.some(3), '0 ~ 100 %'),
      ...numbers('PowerFactor_Point', reg.some(3), '0.80 ~ 1.00'),
      number('DelayTime', reg(), '0 ~ 60 s'),
      number('LockInVoltage', reg(), '80 ~ 120 %'),
    ]),
  ]),
  ...where(
    is(mode, 5),
    switched('Q(u)', reg(), [
      number('=K', signed(reg()), '-0.1 ~ 0.1'),
      ...numbers('Voltage_Point', reg.some(4), '115.0 ~ 312.0 V'),
      ...numbers('ReactivePower_Point', reg.some(4), '-60.00 ~ 60.00 %'),
      number('=3Tau', reg(), '0 ~ 60 s'),
      number('LockInPower', reg(), '0 ~ 100 %'),
      number('LockOutPower', reg(), '0 ~ 100 %'),
      number('LeastPowerFactor', reg(), '0.00 ~ 1.00'),
      number('DelayTime', reg(), '0 ~ 60 s'),
    ]),
  ),
]

/**
 * Draws its registers when it is called, thus at its place in the list: the switch first, then the
 * voltages, three times, the power factor and the zero current. With 3 voltages that makes 9
 * registers, with 4 it makes 10. The number of times doesn't follow the number of voltages.
 */
const rideThrough = (label: string, volts: string, points: number) =>
  switched(label, reg(), [
    ...numbers('VoltageAtStage', reg.some(points), volts),
    ...numbers('TimeAtStage', reg.some(3), '0 ~ 60000 ms'),
    number('PowerFactor', reg(), '0.00 ~ 1.00'),
    choice('FRT_ZeroCurrent', reg(), onOff),
  ])

/** Periods in which the generator may charge the battery: the first is always on. */
const generatorCharge = [1, 2, 3].flatMap((period) => {
  // A function, so that the registers are drawn only when it is called, after the period's switch
  // has taken its own. The two rows for the end of charging have a register each, and the
  // battery's model decides which of them applies.
  const rows = () => [
    time(['Start_Time', period], hourHigh(reg())),
    time(['EndTime', period], hourHigh(reg())),
    number('ChargeUntil', reg(), '10 ~ 100 %', inPercent),
    number('ChargeUntil', reg(), '40.0 ~ 60.0 V', inVolts),
    choice('ChargeFromGen', reg(), onOff),
    number('MaxChargePower', reg(), '0 ~ 15000 W'),
  ]
  // The first period has no switch and takes 6 registers, the others take 7, so the three use 20
  // in a row. The switch is the earlier argument and therefore gets the register before the
  // period's rows.
  return [divider(`Charge_Period_V${period}`), ...(period === 1 ? rows() : switched('Function', reg(), rows()))]
})

/**
 * The values run from 225 for slave 1 to 233 for slave 9. They share one register with the
 * master's 170 and the phases' 177 to 179, so the ranges must not overlap.
 */
const slaves = Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8, 9].map((count) => [`=Slave ${count}`, 224 + count]))
const phases = { '=Three phases, R': 177, '=Three phases, S': 178, '=Three phases, T': 179 }

export const standard = gridStandard(safetyCode)

/**
 * The order of the sections is also the order in which they draw registers, so a new setting in
 * the middle belongs on the later counter or needs a literal number. The lean and the size of the
 * power factor are put together because both live in register 75: leaning under-excited at 0.95
 * has to go out as the single value -950. The factory reset is there only for access level 3.
 */
export const others = [
  ...limits,
  section('PowerFactor', [
    choice('PowerFactorMode', mode, { PFValue: 0, FixedQPower: 1, 'PF(P)': 4, 'Q(u)': 5 }),
    together(
      '',
      [
        choice('CurveDirection', excitation, { OverExcited1: 1, UnderExcited1: -1 }),
        number('PowerFactor', scaled(1000, thousandths), '0.800 ~ 1.000'),
      ],
      mayBe(mode, 0),
    ),
    ...reactivePower,
  ]),

  section('ReactivePowerControl', [
    choice('ReactivePowerControl', control, { Disable: 0, PowerFactor: 1, FixedQPower: 2 }),
    number('PowerFactor', later(), '0.800 ~ 1.000', is(control, 1)),
    number('FixedQPower', signed(later()), '-60 ~ 60 %', is(control, 2)),
    number('PowerSlope', later(), '0 ~ 100 %'),
  ]),
  section(
    'puFunction',
    switched('puFunction', reg(), [
      ...numbers('ResponseV', reg.some(4), '207.0 ~ 276.0 V'),
      number('DelayTime', reg(), '0 ~ 60 s'),
    ]),
  ),
  section('OFPL_Setting', [
    number('StartFrequency', reg(), '50.00 ~ 52.00 Hz'),
    number('EndFrequency', reg(), '50.00 ~ 52.00 Hz'),
    number('Droop', reg(), '0 ~ 100 %'),
  ]),
  section('UFPL_Setting', [
    number('StartFrequency', reg(), '46.00 ~ 50.00 Hz'),
    number('EndFrequency', reg(), '46.00 ~ 50.00 Hz'),
    number('Droop', reg(), '0 ~ 100 %'),
  ]),
  section('H/LVRTFunction', [
    ...rideThrough('=LVRT', '0.0 ~ 230.0 V', 3),
    number('ZeroCurrentBelow', later(), '0.0 ~ 230.0 V'),
    ...rideThrough('=HVRT', '230.0 ~ 300.0 V', 4),
  ]),
  section('DcInjection', [
    ...numbers('DcLimit', reg.some(2), '0 ~ 1000 mA'),
    ...numbers('TripTime', reg.some(2), '0 ~ 60000 ms'),
  ]),
  section('GridConnection', [
    choice('ProtectionLevel', reg(), { '=1': 1, '=2': 2, '=3': 3 }),
    number('TStart', reg(), '0 ~ 900 s'),
    number('ReconnectionTime', reg(), '0 ~ 900 s'),
    number('GradientPerMinute', reg(), '1 ~ 6000 %'),
  ]),
  section('PowerLimit', [
    number('PowerLimit', reg(), '0 ~ 100 %'),
    number('ActivePowerLimit', reg(), '0 ~ 100 %'),
    number('OutputPower', 641, '0 ~ 100 %'),
    number('ReversePower', reg(), '0 ~ 15000 W'),
    number('EntryDelay', later(), '0 ~ 60 s'),
    number('ExitDelay', later(), '0 ~ 60 s'),
  ]),
  section('Functions', [
    ...switches('=DRM', '=ARC', 'ARC_Clear', 'Global_MPPT', 'AntiIslanding', 'AutoAdjust', 'HighVoltageDerating'),
    ...switches('GroundCheck', 'DeltaGrid', 'FanCheck', 'NightReactive', '=HFRT', '=LFRT', 'FaultDetection'),
    ...switches('SelfCheck', 'ReconnectionLimit', 'OverfrequencyLoad'),
    choice('Self_Test', later(), onOff),
  ]),
  section('Battery', [
    number('MinSoc', reg(), '0 ~ 100 %'),
    number('RecoverySoc', reg(), '0 ~ 100 %'),
    number('OnGridMinSoc', reg(), '0 ~ 100 %'),
    number('OffGridMinSoc', reg(), '0 ~ 100 %'),
    number('OffGridRecoverySoc', later(), '0 ~ 100 %'),
    number('AbsorptionVoltage', reg(), '40.0 ~ 60.0 V'),
    number('ChargeCutOffVoltage', later(), '40.0 ~ 60.0 V'),
    number('CutOffVoltage', reg(), '40.0 ~ 60.0 V'),
  ]),
  section('PvConnection', [choice('PvConnection', reg(), { Multi: 238, Comm: 85 })]),
  section('MeterCTSettings', [
    choice('ModeSelect', reg(), { '=None': 0, Meter: 1, '=CT': 2 }),
    choice('Meter_Direction', reg(), directions),
    ...[1, 2].flatMap((index) => [
      choice(['=CT', index], reg(), directions),
      choice(['Sensitivity', index], reg(), sensitivities),
    ]),
    choice('Sensitivity', 642, sensitivities),
  ]),
  section('DryContact', [
    choice('Function_Select', reg(), { '=ATS': 0, DryContact: 1 }),
    choice('ChargeFromGen', reg(), { Enable: 0, Disable: 1 }),
  ]),
  section('GeneratorFunction', [
    choice('GeneratorPortSelect', reg(), { '=Gen Port': 0, '=Grid Port': 1 }),
    choice('Start_Gen_Method', reg(), { ByBattery: 0, Immediately: 1 }),
    number('GENRatedPower', reg(), '0 ~ 15000 W'),
    number('MaxRunTime', reg(), '0 ~ 60000 Min'),
    number('MinRestTime', reg(), '0 ~ 60000 Min'),
    number('Switch_on_SoC', reg(), '0 ~ 100 %', inPercent),
    number('Switch_On_Voltage', reg(), '40.0 ~ 60.0 V', inVolts),
    ...generatorCharge,
  ]),
  section('ParallelSetting', [
    choice('Master_Slaver_Settings', reg(), { Free: 0, '=Master': 170, ...slaves, ...phases }),
    number('Parallel_Numbers', reg(), '0 ~ 9'),
  ]),
  section('Modbus', [
    choice('Baud_Rate', reg(), { '=4800': 0, '=9600': 1, '=19200': 2 }),
    number('Address', reg(), '1 ~ 255'),
  ]),
  selfTest(mayBe(safetyCode, ...anyTested)),
  section('Reset', [command('Restorefactorysettings', reg())], is(accessLevel, 3)),
  section('NewPassword', [password('NewPassword', 391)]),
]
