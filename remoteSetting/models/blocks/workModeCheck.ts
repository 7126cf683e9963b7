import { edition } from '../../../device/facts.ts'
import { knownOf } from '../../../device/registers.ts'
import { is, type ChoiceRow } from '../../../device/rows.ts'

/**
 * A work mode that is saved only where the battery's charging schedule allows it, which the cloud knows. Where a deployment
 * doesn't confirm the question, and on site, it is saved like any other setting.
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

/** Some editions have the schedule, and check: one of them changes the work mode nowhere but there. */
export const checkedByEdition = (row: ChoiceRow): ChoiceRow[] => [
  { ...checked(row), when: is(edition, 0, 1, 23) },
  { ...row, when: (at) => ![0, 1, 17, 23].includes(at(edition)!) },
]
