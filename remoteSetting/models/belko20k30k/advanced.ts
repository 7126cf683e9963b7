import { bits } from '../../../device/places.ts'
import { choice, number, section, together } from '../../../device/rows.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf } from '../families/older/advanced.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { dcInjection, frequencyLimit, functions, order } from './protocol.ts'

const standards = { '012345': [5, 6, 7, 9, 16, 19, 20], '01234': [10, 14] }

export default advancedOf({
  order,
  modes: modesBy(standards, '0123'),
  mostReactive: 30_000,
  own: [
    'TenMinuteVoltage',
    section('DcInjection', [number('DcInjection', dcInjection, '0 ~ 1000 mA')]),
    section('FrequencyLimit', [number('FrequencyLimit', frequencyLimit, '45.00 ~ 55.00 Hz')]),
    section('PvConnection', [choice('PvConnection', 94, { Comm: 0, Multi: 1 })]),
    section('Functions', [
      together('', [
        choice('Arc_Enable', bits(functions, 0), onOff),
        choice('Shadow', bits(functions, 1), onOff),
        choice('LVRT', bits(functions, 2), onOff),
        choice('GridWiring', bits(functions, 3), { '=3/N/PE': 0, '=3/PE': 1 }),
        choice('NeutralLine', bits(functions, 4), onOff),
      ]),
    ]),
  ],
})
