import { choice, disabled, guessed, is, section } from '../../../device/rows.ts'
import { chargePeriods } from '../blocks/chargePeriods.ts'
import { onOff } from '../blocks/switched.ts'
import { dryContact } from '../families/storage/dryContact.ts'
import { minimumSoc } from '../families/storage/socLimits.ts'
import { manualMode, usualModes, workMode } from '../families/storage/workMode.ts'
import { safetyCode } from './common.ts'

/** The everyday settings: what the device does with its battery, and with the load at its dry contact. */
export default [
  section('WorkMode', [
    choice('WorkMode', workMode, {
      ...usualModes,
      PeakShaving: 4,
      Schedule: { ...disabled(5), ...guessed(5) },
    }),
    // One grid standard has a second one, with modes of its own.
    choice('WorkModePakistan', 361, { SelfUse: 0, FeedInPriority: 1, BackupMode: 2 }, is(safetyCode, 10)),
    manualMode,
    ...minimumSoc,
    choice('Charge_from_grid', 30, onOff),
    choice('=ChargeFromGrid', 207, onOff, is(workMode, 4)),
  ]),
  section('ChrgAndDischrgPeriod', chargePeriods(37)),
  dryContact([147, 148]),
]
