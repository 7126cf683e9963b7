/*
 * Offers the use of the COM port in register 114 and the neutral relay in register 118.
 */
import { choice, section } from '../../../device/rows.ts'
import { comPort } from '../blocks/communication.ts'

export default [comPort(114), section('RelayOfNeutral', [choice('RelayOfNeutral', 118, { Europe: 0, Australia: 1 })])]
