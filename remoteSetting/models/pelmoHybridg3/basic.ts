/*
 * Sets the clock through registers 500 to 502 and the charge and discharge periods from 503 on.
 */
import { section } from '../../../device/rows.ts'
import { chargePeriods } from '../blocks/chargePeriods.ts'
import { writtenClock } from '../blocks/clock.ts'
import { offOn, taggedTime } from '../families/pelmo/common.ts'

export default [writtenClock(500, 501, 502), section('ChrgAndDischrgPeriod', chargePeriods(503, offOn, taggedTime))]
