import { edition } from '../../../device/facts.ts'
import { knownOf } from '../../../device/registers.ts'
import { is, where, type ChoiceRow } from '../../../device/rows.ts'

/**
 * A work mode that is saved only if it doesn't conflict with the battery's charging schedule. The cloud is asked, if
 * the settings confirm that request.
 */
export const checked = (row: ChoiceRow): ChoiceRow => ({
  ...row,
  async check(_code, { cloud }) {
    if (!cloud || knownOf('workModeCheck') !== true) return 'done'
    const { scheduleConflicts } = await import('../../shell/requests.ts')
    const { success, result } = await scheduleConflicts().catch(() => ({ success: false, result: undefined }))
    if (!success) return 'unanswered'
    return result ? { refused: 'ScheduleConflict' } : 'done'
  },
})

/** Only these editions have the schedule. */
export const hasSchedule = is(edition, 0, 1, 17, 23)

export const checkedByEdition = (row: ChoiceRow): ChoiceRow[] => [
  { ...checked(row), when: hasSchedule },
  { ...row, when: (at) => !hasSchedule(at) },
]

/** The same on the work-mode page, where edition 17 can't change the work mode. */
export const checkedOnOwnPage = (row: ChoiceRow) => where((at) => at(edition) !== 17, checkedByEdition(row))
