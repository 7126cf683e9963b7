import type { At } from '../../../device/places.ts'
import { choice, section, sent, thenRead } from '../../../device/rows.ts'
import { gridStandards } from '../gridStandards.ts'

/** A new grid standard changes other limits, too, so the page reads them again. */
export const gridStandard = (register: At, standards = gridStandards) =>
  section('SafetyCode', [thenRead(800, sent({ field: 'Data' }, choice('SafetyCode', register, standards)))])
