import { choice, is, number, numbers, section, where } from '../../../device/rows.ts'
import { advancedOf } from '../families/older/advanced.ts'
import { everyMode } from '../families/older/powerFactor.ts'
import { order } from './protocol.ts'

const bias = { Disable: 0, INV_DorviG4: 1 }

/** Newer devices can also lean towards feeding in, as a whole or phase by phase. */
export default advancedOf({
  order,
  modes: everyMode,
  softStart: true,
  own: [
    section('PgridBiass', [
      choice('ControlMode', 561, { AllPhases: 0, EachPhase: 1 }),
      ...where(is(561, 0), [choice('PgridBiass', 562, bias), number('PgridPower', 563, '0 ~ 500 W')]),
      ...where(is(561, 1), [choice('PgridBiass', 564, bias), number('PgridPower', 565, '0 ~ 500 W')]),
    ]),
    section('Q(u)', [
      ...numbers('Voltage_Point', [566, 567, 568, 569], '115.0 ~ 312.0 V'),
      number('=3Tau', 570, '0 ~ 60 s'),
      number(['QuRange', 2], 571, '80 ~ 120 %'),
      number(['QuRange', 3], 572, '80 ~ 120 %'),
    ]),
  ],
})
