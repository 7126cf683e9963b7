/** The firmware version stands at position 19. It has another number here, because register 19 is a command. */
export const firmware = 1019

/** The answer of the home family: blocks of registers, each shifted by another amount. */
const block = (first: number, last: number, by: number): [number, number][] =>
  Array.from({ length: last - first + 1 }, (_, index) => [first + index, first + index + by])
export const firstOrder: Record<number, number> = Object.fromEntries([
  ...block(0, 6, 1),
  ...block(11, 18, 0),
  [19, firmware],
  ...block(22, 73, 5),
  ...block(76, 95, 6),
])

export const secondOrder = -51

/** The `pileType` of chargers of the second family. */
export const secondPiles = [3, 5, 6]
export const isFirstPile = ({ pileType }: { pileType?: unknown }) => [1, 2, 4].includes(Number(pileType))
