import { placeOf, type At, type Words } from '../../../device/places.ts'
import type { Options } from '../../../device/rows.ts'

/**
 * The modes that each grid standard leaves open, by their codes: { '012': [21] }, and those of all other standards. One
 * that is ruled out still shows where the device has it.
 */
export const modesUnder =
  (safetyCode: At, modes: Record<string, number>, groups: Record<string, number[]>, others: string) =>
  (at: Words): Options => {
    const standard = placeOf(safetyCode).read(at)
    const open = Object.keys(groups).find((codes) => groups[codes]!.includes(standard!)) ?? others
    return Object.fromEntries(
      Object.entries(modes).map(([name, code]) => [
        name,
        standard === undefined || open.includes(String(code)) ? code : { code, disabled: true, unlisted: true },
      ]),
    )
  }
