import { is, mayBe } from '../../../device/rows.ts'

// What the pages of this line have in common. Its codes begin at 160.

export const onOff = { Disable: 160, 'PelmoHybrid.Enable': 161 }

export const safetyCode = 61

/** These standards have a self test of their own. */
export const isItalian = mayBe(safetyCode, 9, 32)

export const isOffGrid = is(201, 160)

/** How the charge of the battery is measured. With neither, nothing that depends on it shows. */
export const inVolts = is(91, 160)
export const inPercent = is(91, 161)
