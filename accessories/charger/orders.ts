/** The version of the firmware: a register of its own number is the command that restores the factory settings. */
export const firmware = 1019

/** Where the words of the home family stand: in four blocks, each moved by as much. */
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

/** The kinds of piles that those of the second family have. */
export const secondPiles = [3, 5, 6]
export const isFirstPile = ({ pileType }: { pileType?: unknown }) => [1, 2, 4].includes(Number(pileType))
