import { onSite } from '../../../device/facts.ts'
import { signed } from '../../../device/places.ts'
import { asking, choice, command, is, number, numbers, section, where } from '../../../device/rows.ts'
import { stoppingCurve } from '../blocks/frequencyPower.ts'
import { byStandard, family, olderRideThrough } from '../families/miniG4/advanced.ts'
import { arc } from '../families/miniG4/common.ts'

const mode = 410
const modes = { Off: 0, OverExcited: 1, UnderExcited: 2, 'PF(P)': 3, 'Q(u)': 4, FixedQPower: 5 }

const outer = (point: number, reg: number, newReg: number) =>
  byStandard(['ReactivePower_Point', point], reg, newReg, '-60.00 ~ 60.00 %', '-60.0 ~ 60.0 %')

export default [
  ...family(olderRideThrough, stoppingCurve(436, 437)),

  section('PowerFactor', [
    choice('PowerFactorMode', mode, modes),
    number('PowerFactor', 411, '0.80 ~ 1.00', is(mode, 1, 2)),
    ...where(is(mode, 3), [
      ...numbers('Power_Point', [412, 413, 414, 418], '0 ~ 100 %'),
      ...numbers('PowerFactor_Point', [419, 420, 421, 422], '0.80 ~ 1.00'),
    ]),
    ...where(is(mode, 4), [
      ...numbers('Voltage_Point', [423, 424, 425, 426], '115.0 ~ 312.0 V'),
      ...outer(1, 427, 434),
      number(['ReactivePower_Point', 2], 428, '-60.0 ~ 60.0 %'),
      number(['ReactivePower_Point', 3], 429, '-60.0 ~ 60.0 %'),
      ...outer(4, 430, 435),
    ]),
    number('FixedQPower', signed(431), '-60.00 ~ 60.00 %', is(mode, 5)),
  ]),
  section('ExportControl', [
    choice('ExportControl', 432, { Disabled: 0, '=Meter': 1, '=CT': 2 }),
    number('ExportLimit', 433, '0 ~ 60000 W', is(432, 1, 2)),
  ]),
  arc,
  section('WifiReset', [{ ...asking('ResetDongleSure', command('WifiReset', 138)), mute: true }], (at) => !at(onSite)),
]
