import type { At } from '../../../device/places.ts'
import { choice, is, where, type Label, type Row } from '../../../device/rows.ts'

export const onOff: Record<string, number> = { Disable: 0, Enable: 1 }

/** A switch, and what counts only while it is on. */
export const switched = (label: Label, reg: At, rows: Row[], codes = onOff): Row[] => [
  choice(label, reg, codes),
  ...where(is(reg, Math.max(...Object.values(codes))), rows),
]
