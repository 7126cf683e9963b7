import { choice, divider, number, numbers, section } from '../../../device/rows.ts'
import { limits } from '../blocks/limits.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf } from '../families/older/advanced.ts'
import { byVoltage } from '../families/older/grid.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { order } from './protocol.ts'

const modes = modesBy({ '012345': [2, 6, 7, 9, 19, 27, 29, 30], '012': [21] }, '0123')

const operators =
  'NULL Ergon/Energex Ausgrid SAPN Endeavour Essential EvoEnergy TasNetwork Powercor/CitiPower Jemena Ausnet United_Energy'

export default advancedOf({
  order,
  modes,
  own: [
    byVoltage(numbers('Voltage_Point', [600, 601, 602, 603], '115.0 ~ 312.0 V')),
    'TenMinuteVoltage',
    section('GridConnection', [number('TStart', 11, '0 ~ 1000 s')]),
    'ExportControl',

    section('PowerLimits', [
      divider('ExportControl'),
      ...limits([604, 605], [606, 607], '0 ~ 60000 W'),
      divider('GeneralControl'),
      ...limits([608, 609], [610, 611], '0 ~ 60000 VA'),
    ]),
    section('GridOperator', [
      choice(
        'GridOperator',
        613,
        Object.fromEntries(operators.split(' ').map((name, index) => [`=${name.replace('_', ' ')}`, index + 1])),
      ),
    ]),
    'Battery',
    section('ExtendedBattery', [choice('ExtendedBattery', 612, onOff)]),
  ],
})
