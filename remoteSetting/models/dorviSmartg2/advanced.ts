/*
 * Lists the sections of the advanced page, mixing blocks shared with other lines and rows with
 * fixed registers of its own. The sections for export and general limits appear by the grid
 * standard, while the rows inside them no longer depend on their switches.
 */
import { choice, mayBe, number, password, section } from '../../../device/rows.ts'
import { gridStandard } from '../blocks/gridStandard.ts'
import { limits } from '../blocks/limits.ts'
import { selfTest } from '../blocks/selfTest.ts'
import { onOff } from '../blocks/switched.ts'
import { arc, dryContact, earthDetect, operation, parallel, safetyCode } from '../families/miniG4/common.ts'

/**
 * One condition serves both limit sections, so a code added here opens both.
 */
const isLimited = mayBe(safetyCode, 2, 19, 33, 34)
/** The registers of their switches are unknown, so the limits always show. */
const limited = (...given: Parameters<typeof limits>) =>
  limits(...given).map((row) => (row.kind === 'choice' ? row : { ...row, when: undefined }))

/**
 * The numbers 401 to 405 lie outside the ranges that line.ts gives as known, 7-8 and 94-180.
 */
export default [
  gridStandard(safetyCode),
  ...operation,
  parallel(60_000, number('Parallel_Numbers', 176, '0 ~ 5')),
  earthDetect,
  dryContact({ power: '0 ~ 8000 W', signal: '5 ~ 100 min', day: '5 ~ 1200 min' }, choice('Generator', 129, onOff)),
  section('AdaptBoxG2_teq', [choice('AdaptBoxG2_teq', 166, onOff)]),
  section('EVCharger', [choice('EVCharger', 165, onOff)]),
  section('PvConnection', [choice('PvConnection', 94, { Comm: 0, Multi: 1 })]),
  section('Meter_Direction', [
    choice('Meter_Direction', 175, { 'BelkoGRESHG2.Positive': 0, 'BelkoGRESHG2.Nesitive': 1 }),
  ]),
  section('ExportControl', limited([401, 8], [402, 99], '0 ~ 60000 W', '0 ~ 60000 VA'), isLimited),
  section('GeneralControl', limited([403, 98], [404, 100], '0 ~ 60000 VA'), isLimited),
  arc,
  selfTest(),
  section('NewPassword', [password('NewPassword', 405)]),
]
