/*
 * Builds the advanced page from the older family's common one, handing it this line's register
 * order, its modes of reactive power and its own sections. The meter rows show only while register
 * 765 is 0, but both directions stay for transformers too.
 */
import { scaled } from '../../../device/places.ts'
import { choice, is, number, section, where } from '../../../device/rows.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf } from '../families/older/advanced.ts'
import { safetyCode } from '../families/older/common.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { gridStandardsBy } from '../gridStandards.ts'
import { order } from './protocol.ts'

const directions = { Positive: 0, '=Negative': 1 }

/**
 * Standards 2, 6, 7, 9 and 19 leave the modes 0 to 5, others 0 to 3. The registers from 746 up
 * match those that protocol.ts derives as 600 plus the position, such as 600 + 165 = 765.
 */
export default advancedOf({
  order,
  modes: modesBy({ '012345': [2, 6, 7, 9, 19] }, '0123'),
  own: [
    section('InverterStartStop', [choice('InverterStartStop', 298, { Off: 0, ON: 1 })]),
    section('BatteryCurrent', [
      number('MaxChargeCurrent', scaled(100, 235), '0.00 ~ 30.00 A'),
      number('MaxDischargeCurrent', scaled(100, 236), '0.00 ~ 30.00 A'),
    ]),
    section('MeterCTSettings', [
      choice('ModeSelect', 765, { Meter: 0, '=CT': 1 }),
      ...where(is(765, 0), [
        choice('Function', 746, onOff),
        number('Meter1ID', 747, '1 ~ 200'),
        number('Meter2ID', 748, '1 ~ 200'),
      ]),
      choice('Meter/CT1_Direction', 766, directions),
      choice('Meter/CT2_Direction', 767, directions),
    ]),
    gridStandard(safetyCode, gridStandardsBy(752)),
  ],
})
