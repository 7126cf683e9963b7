/*
 * Describes how the device behaves towards the grid: reactive power, power by voltage,
 * ride-through and a bias. The chosen grid standard, read from the safety code, disables some
 * reactive modes but hides no rows. The rows of each mode show whatever mode is set, and only the
 * bias power waits for another choice, register 199 at 161 or 162. The curves are runs of four
 * points on neighbouring registers, listed in register order.
 */
import type { Words } from '../../../device/places.ts'
import { choice, divider, guessed, is, number, numbers, section, type Options } from '../../../device/rows.ts'
import { onOff, safetyCode } from './common.ts'

/**
 * Shared by the curve choices of Q(U) and Q(P), which store their codes in registers 238 and 253.
 */
const curves = { '=a': guessed(160), '=b': guessed(161), '=c': guessed(162) }

/** Some grid standards rule modes out, as on the sister lines. */
const unless = (standards: number[], code: number, at: Words) => ({
  ...guessed(code),
  ...(standards.includes(at(safetyCode)!) && { disabled: true as const }),
})

/**
 * Handed over as a function, so that the options follow the standard in the words at hand.
 * Standard 7 disables Q(U) alone, 12 disables both Q(U) and PF(P), and 9 disables neither. An
 * unread standard is in neither list, so both stay open. A disabled mode keeps its code and label,
 * so a device already set to it can still be named.
 */
const reactiveModes = (at: Words): Options => ({
  Off: guessed(160),
  PFValue: guessed(161),
  'Belko_FALDE_LV_PF(P)': unless([12, 16, 17, 18, 20, 24], 162, at),
  'Q(U)': unless([7, 12, 16, 17, 18, 20, 24], 163, at),
  'Fix-Q': guessed(164),
  'Q(P)': guessed(165),
})

/** How the device supports the grid. */
export default [
  section('Reactive_modes', [
    choice('Reactive_modes_setting', 226, reactiveModes),
    number('PFValue', 78, '-1.00 ~ -0.80 && 0.80 ~ 1.00'),

    divider('Belko_FALDE_LV_PF(P)'),
    choice('Belko_FALDE_LV_PF(P)_enable', 219, onOff),
    number('Belko_FALDE_LV_3Tau', 220, '0 ~ 10 s'),

    divider('Q(U)'),
    choice('QU_En', 221, onOff),
    choice('UFPH_Curve_Set', 238, curves),
    number('QU_Time', 222, '0 ~ 10 s'),
    ...numbers('QuVoltage', [239, 240, 241, 242], '115.0 ~ 312.0 V'),
    ...numbers('QuPower', [243, 244, 245, 246], '-50.00 ~ 50.00 %'),
    choice('QuLockFunction', 247, onOff),
    number('Lock-in_Power', 248, '-100 ~ 100 %'),
    number('Lock-out_Power', 249, '-100 ~ 100 %'),
    choice('Min_cosφ_En', 250, onOff),
    number('Min_cosφ', 251, '0.00 ~ 1.00'),

    divider('Fix-Q'),
    choice('Fix-Q_enable', 223, onOff),
    number('Belko_FALDE_LV_Q_Power', 224, '-11250 ~ 11250 Var'),
    number('Fix-Q_3Tau', 225, '0 ~ 10 s'),

    divider('Q(P)'),
    choice('Q(P)_enable', 252, onOff),
    choice('Q(P)_Curve_Set', 253, curves),
    number('Q(P)_3Tau', 265, '0 ~ 80 s'),
    ...numbers('Belko_FALDE_LV_PowerRatio', [254, 255, 256, 257], '-100 ~ 100 %'),
    ...numbers('Qratio', [258, 259, 260, 261], '-50.00 ~ 50.00 %'),
    choice('QpLockFunction', 262, onOff),
    number('Lock-in_Volt', 263, '115.0 ~ 312.0 V'),
    number('Lock-out_Volt', 264, '115.0 ~ 312.0 V'),
  ]),
  section('Pu_Function', [
    choice('Pu_Function_enable', 266, onOff),
    ...numbers('Belko_FALDE_LV_Voltage', [267, 268, 269, 270], '115.0 ~ 312.0 V'),
    ...numbers('Active_power', [271, 272, 273, 274], '-100 ~ 100 %'),
  ]),
  section('Belko_FALDE_LV_FVRT_Function', [
    choice('FVRT_Function_enable', 275, onOff),
    number('OVRT_EnterVolt', 276, '115.0 ~ 312.0 V'),
    number('UVRT_EnterVolt', 277, '115.0 ~ 312.0 V'),
    choice('FRT_ZeroCurrent', 278, onOff),
  ]),
  section('Pgrid_Bias_BelkoWENDRALV', [
    choice('Pgrid_Bias_BelkoWENDRALV', 199, {
      Disable: 160,
      Grid_DorviG4: guessed(161),
      INV_DorviG4: guessed(162),
    }),
    number('Bias_Power_BelkoWENDRALV', 200, '1 ~ 500 W', is(199, 161, 162)),
  ]),
]
