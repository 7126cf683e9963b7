/*
 * Offers the reset and the arc sensitivity, where register 172 takes a level while arcVersion is 0
 * or unread, and a percentage at 1.
 */
import { choice, is, number, section } from '../../../device/rows.ts'
import { arcVersion, reset } from '../families/miniG4/common.ts'

const levels = { '=0': 0, '=1': 1, '=2': 2, '=3': 3, '=4': 4 }

export default [
  reset,
  section('ArcSensitivity', [
    choice('ArcSensitivity', 172, levels, (at) => !at(arcVersion)),
    number('ArcSensitivity', 172, '0 ~ 100 %', is(arcVersion, 1)),
  ]),
]
