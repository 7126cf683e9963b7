import { choice, number, section } from '../../../device/rows.ts'
import { battery } from '../blocks/battery.ts'
import { generator } from '../blocks/generator.ts'
import { free } from '../blocks/registers.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf, generatorRegisters, modesBy } from '../families/threePhase/advanced.ts'

export default advancedOf({
  modes: modesBy({ '01235': [7], '0125': [12, 16, 17, 18, 20, 24] }),
  reactive: { choices: {} },
  own: [
    battery(free(390), number('Charge_battery_to', 397, '10 ~ 100 %')),
    generator({ ...generatorRegisters, charge: 30, chargeTo: 31 }),
    '=Vexara485',
    section('=Hobrin', [choice('=Hobrin', 550, onOff)]),
  ],
  tested: [9, 12, 38, 39],
})
