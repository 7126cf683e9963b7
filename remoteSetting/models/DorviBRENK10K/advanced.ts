import { bits } from '../../../device/places.ts'
import { choice, guesses, mayBe, number, section, where } from '../../../device/rows.ts'
import { batteryHeating } from '../blocks/batteryHeating.ts'
import { free } from '../blocks/registers.ts'
import { anyTested } from '../blocks/selfTest.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf, modesBy, safetyCode, scans } from '../families/singlePhase/advanced.ts'
import { byFrequency, byVoltage } from '../families/singlePhase/grid.ts'

// The sisters have these choices, too, but under codes that differ.
const shapes = guesses({ Symmetry: 0, Asymmetry: 1 })
const curves = guesses({ '=NULL': 0, '=a': 1, '=b': 2 })
const bias = { Disable: 0, ...guesses({ Grid_DorviG4: 1, INV_DorviG4: 2 }) }

/** One grid standard can switch each support by frequency, and choose its curve. */
const chosen = (on: number) =>
  where(mayBe(safetyCode, 41), [choice('Function', on, onOff), choice('CurveSetting', on + 1, curves)])

export default advancedOf({
  modes: modesBy('012345', { '0123456': [41] }),
  own: [
    scans(560),
    batteryHeating({ on: 176, periods: 177, switches: free(550).some(2) }),
    'GridReconnection',
    byVoltage(
      [
        number(['SetPuPower', 1], 167, '0 ~ 100 %'),
        number(['SetPuPower', 2], 104, '0 ~ 20 %'),
        number(['SetPuPower', 3], 168, '0 ~ 20 %'),
        number(['SetPuPower', 4], 280, '0 ~ 100 %'),
      ],
      where(mayBe(safetyCode, 2, 19, 33, 34), [
        number(['ChargeResponseV', 1], 171, '180.0 ~ 230.0 V'),
        number(['ChargeResponseV', 2], 172, '180.0 ~ 230.0 V'),
        number(['ChargePower', 1], 169, '0 ~ 20 %'),
        number(['ChargePower', 2], 170, '0 ~ 100 %'),
      ]),
    ),
    section('PgridBiass', [
      choice('PgridBiass', 190, bias),
      number('PgridPower', 281, '1 ~ 500 W', mayBe(bits(50, 4), 1)),
    ]),
    section('DRMFunction', [choice('DRMFunction', 97, onOff)]),
    ...byFrequency(chosen(251), chosen(253), shapes),
  ],
  tested: anyTested,
})
