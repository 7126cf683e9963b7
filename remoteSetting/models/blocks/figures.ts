/*
 * Builds choices whose options are plain figures: 30 becomes the option `=30` with the value 30.
 */
import { choice, measured, type Condition } from '../../../device/rows.ts'

/** A choice among figures. */
export const figures = (label: string, reg: number, values: number[], unit = '%', when?: Condition) =>
  measured(unit, choice(label, reg, Object.fromEntries(values.map((value) => [`=${value}`, value])), when))

/**
 * `from` itself is included: `tens(80)` gives 80, 90 and 100.
 */
export const tens = (from = 0) => [0, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100].filter((value) => value >= from)
