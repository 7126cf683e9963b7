import type { Manner } from '../../../device/channels.ts'
import type { At } from '../../../device/places.ts'
import { choice, type ChoiceRow, section, sent, thenRead } from '../../../device/rows.ts'
import { gridStandards } from '../gridStandards.ts'

/** With its grid standard a device changes its limits: pages show the new ones. */
export const gridStandard = (
  register: At,
  manner: Manner = { field: 'Data' },
  standards: ChoiceRow['options'] = gridStandards,
) => section('SafetyCode', [thenRead(800, sent(manner, choice('SafetyCode', register, standards)))])
