/*
 * Describes the settings of a device type with a fixed list of reactive power modes, the same
 * under each grid standard. The chosen mode decides which of the rows for power factor, curve or
 * fixed power are shown. In the advanced settings everything after the grid standard passes
 * through assumed, so a section added inside that inner list is marked too, and one beside
 * gridStandard is not.
 */
import { assumed, choice, custom, is, number, numbers, section, where } from '../../../device/rows.ts'
import {
  activePower,
  alone,
  commonNames,
  connection,
  gridStandard,
  mode,
  powerByFrequency,
  powerByVoltage,
  protection,
  reactiveByVoltage,
  reconnection,
  run,
  selfTest,
  service,
  systemSwitch,
} from './common.ts'
import type { Model } from './model.ts'

/**
 * Conditions below use these codes: 1 and 2 share the row of register 42, 3 shows registers 47 to
 * 54, and 5 shows 43.
 */
const modes = {
  weini_OFF: 0,
  weini_Over_Excited: 1,
  weini_Under_Excited: 2,
  weini_PF_p_1: 3,
  weini_Q_u: 4,
  Fixed_Q_Power: 5,
}
const enabled = { mini_Disable: 0, mini_Enable: 1 }

/** Of this type the grid standard, switch and reset are known; the rest is taken from the one with two inputs. */
export default {
  names: { ...commonNames, 60: 'ipbfCurveType', 98: 'loadDefaultValue' },

  base: [systemSwitch('BelkoPUNDO.SystemSwitch')],

  advanced: [
    gridStandard,
    ...[
      selfTest([custom(() => import('../components/TestResults.vue'))]),
      section('GridServices', [
        powerByFrequency({ mini_curve1: 1, mini_curve2: 2 }),
        choice('IPBF_CurveType', 60, { mini_Symmetry: 1, mini_Asymmetry: 0 }),
        section('Reactive_Power', [
          choice('Mode_Select', mode, modes),
          number('PF_Value', 42, '0.80 ~ 1.00', is(mode, 1, 2)),
          ...where(is(mode, 3), [
            ...numbers('PowerFactor_Point', [47, 48, 49, 50], '0.80 ~ 1.00'),
            ...numbers('weini_PowerRatio', [51, 52, 53, 54], '1.0 ~ 100.0 %'),
          ]),
          ...where(is(mode, 4), reactiveByVoltage),
          number('weini_Q_Power', 43, '-20000 ~ 20000 Var', is(mode, 5)),
        ]),
        section('PU_Function', [
          choice('PU_Function', service(5), enabled),
          ...where(is(service(5), 1), powerByVoltage),
        ]),
      ]),
      protection,
      connection,
      reconnection,
      activePower,
    ].map(assumed),
  ],

  super: [alone(run('microinv.ResetInverterE2PROM', 98, 'BelkoGRESHG2.Reset'))],
} satisfies Model
