/*
 * Builds the advanced page of older devices from rows that a whole family shares and rows that
 * this line adds. The registers come from protocol.ts, and two places, one for the export limit
 * and one for the slope, translate between what the device holds and what the page shows.
 * `standards`, `exportControl` and `more` are exported because advancedPT.ts builds on them.
 */
import { register, signed, type Place } from '../../../device/places.ts'
import { choice, is, number, section } from '../../../device/rows.ts'
import { onOff } from '../blocks/switched.ts'
import { advancedOf } from '../families/older/advanced.ts'
import { modesBy } from '../families/older/powerFactor.ts'
import { powerLimit } from '../families/older/super.ts'
import { balance, factorDelay, hotStandby, older, response, stopFrequency, stopsAtFrequency } from './protocol.ts'

export const standards = {
  '012345': [2, 5, 9, 19, 32],
  '01235': [0, 1, 7, 36],
  '0125': [3, 14, 22, 24, 27, 28, 29, 30, 31, 33, 34, 35],
  '01245': [6, 23, 25, 26],
  '012': [21],
}

/** Tens of watts. */
const exportLimit: Place = {
  ...register(8),
  // A word that hasn't been read stays undefined instead of turning into NaN. A held 6000 reads as
  // 60000 W.
  read: (at) => at(8) && 10 * at(8)!,
  // Cuts off what is below ten: 1234 W is handed on as 123, which reads as 1230 W.
  write: (value, at) => register(8).write(Math.trunc(value / 10), at),
}
export const exportControl = [number('ExportLimit', exportLimit, '0 ~ 60000 W')]

/** Devices take -1 or 1 for it, and answer with 0 or 10. */
const slope: Place = {
  ...signed(response.slope),
  // Both codes of a direction lead to one option, so 0 and -1 show as -1, and 10 and 1 as 1. Any
  // other answer, such as 5, gives undefined, and no option matches.
  read: (at) => ({ [-1]: -1, 0: -1, 1: 1, 10: 1 })[signed(response.slope).read(at)!],
}

export const more = [
  powerLimit,
  section('Q(u)', [
    ...[response.first, response.second, response.third, response.fourth].map((reg, index) =>
      number(['Voltage_Point', index + 1], reg, '80 ~ 120 %'),
    ),
    choice('=K', slope, { '=-0.1': -1, '=0.1': 1 }),
    number('DelayTime', response.delay, '0 ~ 60 s'),
  ]),
  section('PF(P)', [number('DelayTime', factorDelay, '0 ~ 60 s')]),
  section('OFPL_Stop', [
    choice('OFPL_Stop', stopsAtFrequency, onOff),
    number('EndFrequency', stopFrequency, '50.00 ~ 52.00 Hz', is(stopsAtFrequency, 1)),
  ]),
  section('PhaseBalance', [choice('PhaseBalance', balance, onOff)]),
  section('HotStandby', [choice('HotStandby', hotStandby, onOff)]),
]

export default advancedOf({ order: older, modes: modesBy(standards, '0123'), exportControl, own: more })
