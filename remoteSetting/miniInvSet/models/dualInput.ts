/*
 * Describes the settings of one device type as plain data: rows bound to registers, grouped in
 * sections, with conditions that decide when they are shown. The mode picks a section of reactive
 * power, and the grid standard then changes labels, choices and rows inside it. opening.ts takes
 * the sections for a page's level and falls back on names for what the cloud calls a register, so
 * a new row needs an entry there too.
 */
import {
  choice,
  is,
  number,
  numbers,
  password,
  section,
  where,
  custom,
  type Label,
  type Options,
  type Row,
} from '../../../device/rows.ts'
import {
  activePower,
  alone,
  commonNames,
  connection,
  gridStandard,
  mode,
  notTor,
  powerByFrequency,
  powerByVoltage,
  protection,
  reactiveByVoltage,
  reconnection,
  run,
  selfTest,
  stopsInTor,
  service,
  switches,
  systemSwitch,
  titled,
  underCei,
  underTor,
  withCurves,
} from './common.ts'
import { series, type Model } from './model.ts'

/**
 * The inMode sections below compare the mode with these same numbers: 4 opens the one for
 * weini_Q_u. A code changed here has to change there too, or choosing it opens the wrong section
 * or none.
 */
const modes = {
  weini_OFF: 0,
  weini_Over_Excited: 1,
  weini_Under_Excited: 2,
  weini_PF_p: 3,
  weini_Q_u: 4,
  Fixed_Q_Power: 5,
  weini_QP: 6,
}
/**
 * Under TOR the shared codes stay the same and only labels differ, so one set of sections serves
 * both lists. Code 6 is not offered here.
 */
const modesInTor = {
  weini_OFF: 0,
  weini_Over_Excited: 1,
  weini_Under_Excited: 2,
  '1in2_TOR_weini_PF_p': 3,
  '1in2_TOR_weini_Q_u': 4,
  '1in2_TOR_Fixed_Q_Power': 5,
}

const factor = (at: number, inTor: string, label: string) => number(titled(inTor, label), at, '0.80 ~ 1.00')
/**
 * Label of the ratios in registers 51 to 54. The fourth is a row of its own, with its number
 * written out, because it alone is hidden under TOR.
 */
const ratio: Label = titled('1in2_TOR_weini_PowerRatio', 'weini_PowerRatio')

/**
 * Rows inside may have conditions of their own, and then both must hold. With code 3 under TOR,
 * registers 46 to 49 and 51 to 53 appear, while notTor hides 44, 45, 50 and 54, and underCei hides
 * 159.
 */
const inMode = (code: number, label: Label, rows: Row[]) => section(label, rows, is(mode, code))

/**
 * Register 42 stands in two sections, but codes 1 and 2 exclude each other, so only one of its
 * rows shows at a time. In mode 6, registers 145 and 146 wait until 147 is 1.
 */
const reactivePower = section(titled('1in2_TOR__Reactive_Power', 'Reactive_Power'), [
  choice('Mode_Select', mode, (at) => (underTor(at) ? modesInTor : modes)),
  inMode(1, 'weini_Over_Excited', [number('PF_Value', 42, '0.80 ~ 1.00', is(mode, 1))]),
  inMode(2, 'weini_Under_Excited', [number('PF_Value', 42, '0.80 ~ 1.00', is(mode, 2))]),
  inMode(3, titled('1in2_TOR_weini_PF_p', 'weini_PF_p'), [
    factor(47, '1in2_TOR_weini_PowerFactor1', 'weini_PowerFactor1'),
    factor(48, '1in2_TOP_weini_PowerFactor2', 'weini_PowerFactor2'),
    factor(49, '1in2_TOP_weini_PowerFactor3', 'weini_PowerFactor3'),
    number('weini_PowerFactor4', 50, '0.80 ~ 1.00', notTor),
    ...numbers(ratio, [51, 52, 53], '1.0 ~ 100.0 %'),
    number([ratio, 4], 54, '1.0 ~ 100.0 %', notTor),
    number('weini_EntryVolt', 44, '10.0 ~ 300.0 V', notTor),
    number('weini_ExitVolt', 45, '10.0 ~ 300.0 V', notTor),
    number('1in2_TOR_PF_3Tau', 46, '6 ~ 180 s', underTor),
    choice('CurveSelect', 159, { Induttivo: 0, Capacitivo: 1 }, underCei),
  ]),
  inMode(4, titled('1in2_TOR_weini_Q_u', 'weini_Q_u'), reactiveByVoltage),
  inMode(5, titled('1in2_TOR_Fixed_Q_Power', 'Fixed_Q_Power'), [
    number(titled('1in2_TOR_weini_Q_Power', 'weini_Q_Power'), 43, '-20000 ~ 20000 Var'),
    number('Fix_Q_3tau', 131, '0 ~ 180 s', notTor),
  ]),
  inMode(6, 'weini_QP', [
    choice('weini_QP', 142, { '=a': 1, '=b': 2, '=c': 3 }, withCurves),
    number(['Qratio', 1], 133, '0.0 ~ 100.0 %'),
    number(['Qratio', 2], 134, '0.0 ~ 100.0 %'),
    number(['Qratio', 3], 135, '-60.0 ~ 60.0 %'),
    number(['Qratio', 4], 136, '-60.0 ~ 60.0 %'),
    ...numbers('PowerRatio', [137, 138, 139, 140], '0.0 ~ 100.0 %'),
    number('Qp_3Tau', 148, '0 ~ 180 s'),
    choice('QPowerLcokEn', 147, switches),
    number('QLock_in', 145, '10.0 ~ 300.0 V', is(147, 1)),
    number('QLock_out', 146, '10.0 ~ 300.0 V', is(147, 1)),
  ]),
])

/**
 * The register given as password must keep its row among the advanced sections: the first page
 * opens the device with those rows to compare the code, and the advanced page can then go on with
 * the same device. In names, series('qRatio', 133, 4) stands for 133 to 136, called qRatio1 to
 * qRatio4.
 */
export default {
  names: {
    ...commonNames,
    99: 'resetEnergy',
    100: 'newPassword',
    101: 'wifiReset',
    131: 'fixQ3Tau',
    ...series('qRatio', 133, 4),
    ...series('qpPowerRatio', 137, 4),
    142: 'qpSetting',
    145: 'qpLockIn',
    146: 'qpLockOut',
    147: 'qpLockEnable',
    148: 'qp3Tau',
    156: 'localCommand',
    157: 'externalSignal',
    158: 'externalFailed',
    159: 'pfpCurveSelect',
  },
  password: 100,

  base: [systemSwitch(titled('1in2_TOR_SystemSwitch', 'BelkoPUNDO.SystemSwitch'))],

  advanced: [
    gridStandard,
    alone({ ...password('NewPassword', 100), least: 1 }),
    section(titled('Reset', 'BelkoGRESHG2.Reset'), [
      run('ClearInverterHistory', 99, 'Reset'),
      { ...run('ResetWifi', 101, 'Reset'), mute: true },
    ]),
    selfTest([custom(() => import('../components/TestResults.vue'))]),
    section('GridServices', [
      powerByFrequency((at): Options => (underTor(at) ? stopsInTor : { f1: 1, fstop: 2 })),
      reactivePower,
      section(titled('1in2_TOR_PU_Function', 'PU_Function'), [
        choice(titled('1in2_TOR_PU_Function', 'PU_Function'), service(5), switches),
        ...where(is(service(5), 1), [...powerByVoltage, number('1in2_TOR_Pu_3Tau2', 77, '6 ~ 180 s', underTor)]),
      ]),
      section('SoftStart', [choice('SoftStart', service(0), switches)]),
    ]),
    protection,
    connection,
    reconnection,
    systemSwitch('1in2_TOR_SystemSwitch', underTor),
    activePower,
    section(
      'CommandModeSelect',
      [
        choice('localCommand', 156, switches),
        choice('RemoteCommand', 157, switches),
        choice('ExternalFailed', 158, switches),
      ],
      underCei,
    ),
  ],

  super: [],
} satisfies Model
