import { edition } from '../../../device/facts.ts'
import { knownOf } from '../../../device/registers.ts'
import { is, type ChoiceRow } from '../../../device/rows.ts'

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

/** Only these editions have the schedule. In edition 17 the work mode can't be changed here. */
export const checkedByEdition = (row: ChoiceRow): ChoiceRow[] => [
  { ...checked(row), when: is(edition, 0, 1, 23) },
  { ...row, when: (at) => ![0, 1, 17, 23].includes(at(edition)!) },
]
