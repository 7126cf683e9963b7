/**
 * Draws pictures of commercial inverter cabinets as SVG data URLs, so no image files are needed.
 * `kinds` gives the measures for groups of models, and `draw` runs once per model while the module
 * loads. The result is looked up by `deviceModel`, and a model that isn't listed gives undefined.
 */
interface Cabinet {
  width: number
  height: number
  doors?: number
  vents?: number
}

/** A line drawing of the cabinet that holds a commercial inverter. */
function draw({ width, height, doors = 1, vents = 3 }: Cabinet) {
  // Centred on x 60 and standing on y 108 in a 120 by 120 box. Width 62 and height 72 give left 29
  // and top 36.
  const [left, top, door] = [60 - width / 2, 108 - height, width / doors]
  const line = (x: number, y: number, way: string) => `M${x} ${y}${way}`
  // One line between each two doors: width 104 with two doors puts it at 8 + 52 = 60, and a single
  // door gets none.
  const edges = Array.from({ length: doors - 1 }, (_, n) => line(left + door * (n + 1), top, `v${height}`))
  // Stacked upwards from y 98 in steps of 8, on the first door only. Each leaves 10 free at both
  // sides, so doors must be wider than 20.
  const slits = Array.from({ length: vents }, (_, n) => line(left + 10, 98 - n * 8, `h${door - 20}`))
  // The wave is 24 wide, so starting 12 left of the middle centres it on the first door.
  const wave = line(left + door / 2 - 12, top + 24, 'c4-8 8-8 12 0s8 8 12 0')
  // Encoding is needed because a bare `#` in a colour would begin the URL's fragment and cut the
  // picture off.
  return `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120" fill="none" stroke="#5d6b66" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"><rect x="${left}" y="${top}" width="${width}" height="${height}" rx="5" fill="#fff"/><path d="${edges.join('')}${slits.join('')}"/><path d="${wave}" stroke="#00795c"/></svg>`,
  )}`
}

/**
 * A model belongs in one group only: if it stood in two, the later drawing would replace the
 * earlier.
 */
const kinds: [models: number[], cabinet: Cabinet][] = [
  [[1, 31], { width: 62, height: 72 }], // Berrant 50 kW
  [[2, 42], { width: 58, height: 96 }], // Quillam
  [[3, 4], { width: 72, height: 96, vents: 5 }], // Quillam 100 kW
  [[16], { width: 104, height: 92, doors: 2 }], // VAV I2
  [[25, 43], { width: 60, height: 66, vents: 2 }], // Gavo
  [[100], { width: 76, height: 100, vents: 4 }], // Belko Zelmi
  [[101], { width: 110, height: 80, doors: 2, vents: 2 }],
  [[104], { width: 104, height: 84, doors: 2, vents: 4 }], // Ostrel
  [[105], { width: 108, height: 100, doors: 3, vents: 4 }], // Belko Zelmi plus
]

/** By `deviceModel`. */
export const cabinets: Record<number, string | undefined> = Object.fromEntries(
  kinds.flatMap(([models, cabinet]) => models.map((model) => [model, draw(cabinet)])),
)
