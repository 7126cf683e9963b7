import { moment } from '../../../device/places.ts'
import { choice, clock, section } from '../../../device/rows.ts'

// What the pages of this line have in common. Where a register is assumed, its row says so; see protocol.ts.

export const safetyCode = 61

export const onOff = { Disable: 0, Enable: 1 }

/** The clock is set without registers. */
export const clockSection = section('Datetime', [clock('Datetime', moment(160, 161, 162, 163, 164))])

export const languages = { English: 0, German: 1, Polish: 2, French: 3, Portuguese: 4, Spanish: 5 }
export const languageSection = (languages: Record<string, number>) =>
  section('Language', [choice('Language', 71, languages)])
