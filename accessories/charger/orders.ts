/** Where the words of the home family stand: in four blocks, each moved by as much. */
const block = (first: number, last: number, by: number): [number, number][] =>
  Array.from({ length: last - first + 1 }, (_, index) => [first + index, first + index + by])
export const firstOrder: Record<number, number> = Object.fromEntries([
  ...block(0, 6, 1),
  ...block(11, 18, 0),
  // The firmware's version; its own register is the command that restores the factory settings.
  [19, 1019],
  ...block(22, 73, 5),
  ...block(76, 95, 6),
])

export const secondOrder = -51
