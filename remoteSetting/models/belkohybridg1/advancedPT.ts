/*
 * Builds the advanced page for devices that answer in the longer `order`, on top of the rows and
 * standards of advanced.ts. It adds three codes to the standards and sections for the extended
 * battery, PF(P) and parallel use.
 */
import { choice, disabled, number, section } from '../../../device/rows.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf } from '../families/older/advanced.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { own } from '../families/older/protocol.ts'
import { exportControl, more, standards } from './advanced.ts'
import { factorDelay, order } from './protocol.ts'

/**
 * Both lists are copied before codes are added, so the object that the older page uses stays as it
 * is.
 */
const newer = {
  ...standards,
  '012345': [...standards['012345'], 39],
  '0125': [...standards['0125'], 37, 38],
}

const roles = { Free: 0, '=Master': 1, '=Slaver': disabled(2) }

export default advancedOf({
  order,
  modes: modesBy(newer, '0123'),
  exportControl,
  own: [
    ...more,
    section('ExtendedBattery', [choice('ExtendedBattery', 790, onOff)]),
    section('PF(P)', [choice('PF(P)', 791, onOff), number('DelayTime', factorDelay, '0 ~ 60 s')]),
    section('ParallelSetting', [choice('ParallelSetting', own.parallel, roles)]),
  ],
})
