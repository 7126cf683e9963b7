/** One entry of a grid standard: a whole register, or the high or low byte of one. */
export interface StandardValue {
  reg: number
  value: number | string
  type: string
}

/** The registers that a standard writes. Entries of one register are its two bytes. */
export function registersOf(standard: StandardValue[]) {
  const found = new Map<number, StandardValue[]>()
  for (const entry of standard) found.set(entry.reg, [...(found.get(entry.reg) ?? []), entry])
  return [...found]
    .filter(([, entries]) => entries.length <= 2)
    .map(([reg, [first, second]]) => {
      const [own, other] = [Number(first!.value), Number(second?.value ?? 0)]
      const firstIsHigh = first!.type === 'uint8h'
      if (!second) return { reg, val: firstIsHigh ? 256 * own : own }
      return { reg, val: firstIsHigh ? 256 * own + other : 256 * other + own }
    })
}
