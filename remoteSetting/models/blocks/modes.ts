import { placeOf, type At, type Words } from '../../../device/places.ts'
import type { Options } from '../../../device/rows.ts'

/**
 * The modes that the grid standard allows. `groups` lists standards by the codes of their modes: { '012': [21] };
 * `others` are the codes under all other standards. A mode that isn't allowed can't be chosen, but shows if the device
 * has it.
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
