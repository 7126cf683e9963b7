import type { Manner } from '../../../device/channels.ts'
import type { At } from '../../../device/places.ts'
import { choice, type ChoiceRow, section, sent, thenRead } from '../../../device/rows.ts'
import { gridStandards } from '../gridStandards.ts'

/** A new grid standard changes other limits, too, so the page reads them again. */
export const gridStandard = (
  register: At,
  manner: Manner = { field: 'Data' },
  standards: ChoiceRow['options'] = gridStandards,
) => section('SafetyCode', [thenRead(800, sent(manner, choice('SafetyCode', register, standards)))])
