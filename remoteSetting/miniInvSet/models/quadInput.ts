/*
 * Describes the settings of a device type that tells in register 2 what it is able to do. An
 * ability bit decides whether a reactive power mode is offered; the chosen mode then brings up the
 * switch of its service, and the service its values. The model is marked as defined, so opening.ts
 * also applies the cloud's definitions to these sections.
 */
import { bits, type Words } from '../../../device/places.ts'
import {
  assumed,
  choice,
  custom,
  is,
  number,
  numbers,
  section,
  where,
  type Condition,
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
  underTor,
} from './common.ts'
import { series, type Model } from './model.ts'

/** What the device is able to do. Its services have the same bits. */
const ability = (bit: number) => bits(2, bit)
/**
 * Bit positions, not masks, used for both the ability and the service: 12 is 0x1000, 6 is 0x40 and
 * 7 is 0x80.
 */
const qOfP = 12
const qOfU = 6
const pfOfP = 7

/** Modes that need an ability are offered only where it is there. */
function modes(at: Words) {
  const tor = underTor(at)
  const able = (bit: number) => ability(bit).read(at) === 1
  // Spreading false adds nothing, so a mode without its ability drops out of the list. With 0x1080
  // in register 2, bits 12 and 7 are set: codes 0, 1, 2, 3, 5 and 6 are offered, and under TOR the
  // same without 3. The codes differ from those of dualInput.ts, where weini_QP is 6 and
  // weini_PF_p is 3.
  return {
    weini_OFF: 0,
    weini_Over_Excited: 1,
    weini_Under_Excited: 2,
    ...(able(qOfP) && !tor && { weini_QP: 3 }),
    ...(able(qOfU) && { [tor ? '1in2_TOR_weini_Q_u' : 'weini_Q_u']: 4 }),
    [tor ? '1in2_TOR_Fixed_Q_Power' : 'Fixed_Q_Power']: 5,
    ...(able(pfOfP) && { [tor ? 'PF-Watt' : 'weini_PF_p']: 6 }),
  }
}

/** A service that shows where the device has the ability and its mode is chosen, and its values while it is on. */
function offered(label: Label, bit: number, code: number, rows: Row[]) {
  // Both parts are needed, as the mode register may hold a code whose ability is missing. With
  // 0x40 in register 2 and mode 3, nothing of weini_QP shows, even if bit 12 of the services is
  // on.
  const inMode: Condition = (at, asRead) => ability(bit).read(at) === 1 && is(mode, code)(at, asRead)
  // The switch stays visible while the service is off, otherwise it could not be turned on again.
  // With the ability and mode 3 but no service bit, only register 67 shows; with 0x1000 in 67,
  // rows such as 107, 110 and 120 join it.
  return where(inMode, [choice(label, service(bit), switches), ...where(is(service(bit), 1), rows)])
}

/**
 * Serves two choices: register 107, and power by frequency when the standard is not TOR.
 */
const curves = { '1in4_CurveSetting（a）': 1, '1in4_CurveSetting（b）': 2, '1in4_CurveSetting（c）': 3 }
const curvesByVoltage = (at: Words): Options =>
  underTor(at) ? { '1in4_CurveSetting（a）': 1, '1in4_CurveSetting（b）': 2 } : { '1in4_CurveSetting（a）': 1 }

// The cloud knows the limits of this type. Those that stand here count until it has told them.
const reactivePower = section(titled('1in2_TOR__Reactive_Power', 'Reactive_Power'), [
  choice('Mode_Select', mode, modes),
  assumed(number('PF_Value', 42, '0.80 ~ 1.00', is(mode, 1, 2))),
  assumed(number(titled('1in2_TOR_weini_Q_Power', 'weini_Q_Power'), 43, '-20000 ~ 20000 Var', is(mode, 5))),
  ...offered('weini_QP', qOfP, 3, [
    choice('1in4_QpCurveType', 107, curves),
    ...numbers('Qratio', [120, 121, 122, 123], '-60.00 ~ 60.00 %'),
    ...numbers('PowerRatio', [116, 117, 118, 119], '0.0 ~ 100.0 %'),
    number('Q_Tau', 65, '0.00 ~ 180.00 s'),
    choice('QPowerLcokEn', 110, switches),
    ...where(is(110, 1), [number('QLock_in', 108, '10.0 ~ 300.0 V'), number('QLock_out', 109, '10.0 ~ 300.0 V')]),
  ]),
  ...offered(titled('1in2_TOR_weini_Q_u', 'weini_Q_u'), qOfU, 4, reactiveByVoltage),
  ...offered(titled('PF-Watt', 'PF(P)'), pfOfP, 6, [
    number('weini_EntryVolt', 44, '10.0 ~ 300.0 V', notTor),
    number('weini_ExitVolt', 45, '10.0 ~ 300.0 V', notTor),
    number(titled('QCurve_CosP_Tau3_TOR', 'QCurve_CosP_Tau3'), 46, '0.00 ~ 180.00 s'),
    number(titled('1in2_TOR_weini_PowerFactor1', 'Pf1'), 47, '0.80 ~ 1.00'),
    number(titled('1in2_TOP_weini_PowerFactor2', 'Pf2'), 48, '0.80 ~ 1.00'),
    number(titled('1in2_TOP_weini_PowerFactor3', 'Pf3'), 49, '0.80 ~ 1.00'),
    number(titled('PF-WattActiveValue1', ['PowerRatio', 1]), 51, '0.0 ~ 100.0 %'),
    number(titled('PF-WattActiveValue2', ['PowerRatio', 2]), 52, '0.0 ~ 100.0 %'),
    number(titled('PF-WattActiveValue3', ['PowerRatio', 3]), 53, '0.0 ~ 100.0 %'),
  ]),
])

/**
 * The names matter even though the cloud sends its own: knownFrom in opening.ts counts a register
 * as known when the cloud's field equals the name given here. A misspelt one loses that match.
 */
export default {
  names: {
    ...commonNames,
    55: 'puCurveType',
    65: 'quTau3',
    98: 'resetInverterE2PROM',
    107: 'qpSetting',
    108: 'qpLockIn',
    109: 'qpLockOut',
    110: 'qpLockEnable',
    ...series('qpPowerRatio', 116, 4),
    ...series('qRatio', 120, 4),
  },
  defined: true,

  base: [systemSwitch('BelkoPUNDO.SystemSwitch')],

  advanced: [
    gridStandard,
    assumed(selfTest([custom(() => import('../components/TestResults.vue'))])),
    section('GridServices', [
      powerByFrequency((at) => (underTor(at) ? stopsInTor : curves)),
      reactivePower,
      assumed(
        section(titled('1in2_TOR_PU_Function', 'PU_Function'), [
          choice(titled('1in2_TOR_PU_Function', 'PU_Function'), service(5), switches),
          ...where(is(service(5), 1), [choice('CurveType', 55, curvesByVoltage), ...powerByVoltage]),
        ]),
      ),
    ]),
    protection,
    assumed(connection),
    assumed(reconnection),
    assumed(activePower),
  ],

  super: [alone(run('microinv.ResetInverterE2PROM', 98, 'BelkoGRESHG2.Reset'))],
} satisfies Model
