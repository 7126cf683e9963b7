/*
 * Builds the work-mode section, whose options depend on two facts, scheduleMode and edition. Mode
 * 1 brings the four times of the charge periods, mode 6 the current activity and the jump to the
 * schedule.
 */
import { edition } from '../../../device/facts.ts'
import type { Words } from '../../../device/places.ts'
import { choice, is, section, show, time, unsaved, where, type Options } from '../../../device/rows.ts'
import { touJump } from '../blocks/touJump.ts'
import { checked } from '../blocks/workModeCheck.ts'
import { taggedTime } from '../families/pelmo/common.ts'
import { scheduleMode } from './facts.ts'

const mode = 28
const modes = {
  SelfUse: 0,
  TimeOfUse: 1,
  BackupMode: 2,
  FeedInPriority: 3,
  '=Demand Mode': 4,
  '=ConstPower Mode': 5,
}

/** A mode that the schedule alone can start shows, but isn't chosen here. On site nobody tells whether there is one. */
const offered = (at: Words): Options =>
  at(scheduleMode) === 161
    ? { ...modes, '=Enhanced\u00a0TOU': unsaved(6) }
    : { ...modes, '=TOU': { ...unsaved(6), unlisted: true } }

/**
 * The codes are the same for both editions; only the wording differs. An unknown edition gets the
 * second wording.
 */
const doing = (at: Words): Options =>
  at(edition) === 1
    ? {
        '=Self Consumption': 160,
        '=Scheduled Charging Period': 161,
        '=Maxinize Discharge to Grid': 162,
        '=Battery Off': 163,
        '=Peak Shaving': 164,
      }
    : { '=Self Use': 160, '=Charging': 161, '=Discharging': 162, '=Battery Off': 163, '=Peak Shaving': 164 }

/**
 * The conditions read the same register that the first choice sets: with 0 in register 28, neither
 * the times nor the activity show.
 */
export default [
  section('WorkMode', [
    checked(choice('WorkMode', mode, offered)),
    show('Current_Mode', 701, doing, is(mode, 6)),
    touJump(is(mode, 6)),
    ...where(is(mode, 1), [
      time('ChargePeriodStartTime', taggedTime(1101)),
      time('ChargePeriodEndTime', taggedTime(1102)),
      time('ChargePeriod2StartTime', taggedTime(1103)),
      time('ChargePeriod2EndTime', taggedTime(1104)),
    ]),
  ]),
]
