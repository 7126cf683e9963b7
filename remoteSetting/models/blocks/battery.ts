/*
 * Builds the battery section from registers that are taken from `reg` one after another, so the
 * order of the rows is also the order of the registers. The four voltages show only for lead-acid,
 * but their registers are taken up in either case, which keeps the two currents in place.
 */
import { choice, is, number, section, where, type Row } from '../../../device/rows.ts'
import type { Free } from './registers.ts'

/** The battery, and how far it may be charged and discharged. */
export const battery = (reg: Free, ...more: Row[]) => {
  // Rows in `more` exist before this runs, so a caller's `reg()` in them takes its register ahead
  // of this one.
  const kind = reg()
  return section('Battery', [
    choice('BatteryType', kind, { Lead_Acid: 0, Lithium: 1 }),
    ...where(is(kind, 0), [
      number('AbsorptionVoltage', reg(), '40.0 ~ 800.0 V'),
      number('FloatChargeVoltage', reg(), '40.0 ~ 800.0 V'),
      number('CutOffVoltage', reg(), '40.0 ~ 800.0 V'),
      number('RecoveryVoltage', reg(), '40.0 ~ 800.0 V'),
    ]),
    number('MaxChargeCurrent', reg(), '0 ~ 200 A'),
    number('MaxDischargeCurrent', reg(), '0 ~ 200 A'),
    ...more,
  ])
}
