/** All measures are units of a canvas of 1000 × 1000. */
const start = { x: 450, y: 250 }
/**
 * Both solar lines and the picture's way run level at this y, so a change moves them together.
 */
const turn = 440
const leftEnd = 239
export const size = 44
const orange = 'rgb(255, 158, 0)'
const teal = 'rgb(26, 188, 170)'

type Line = [color: string, draw: (pen: CanvasRenderingContext2D) => void]

const straight = (color: string, [x, y]: number[], [toX, toY]: number[]): Line => [
  color,
  (pen) => {
    pen.moveTo(x!, y!)
    pen.lineTo(toX!, toY!)
  },
]

/**
 * Goes down 110, round a curve with its control point at (x, turn), then level to `end`. The
 * orange line runs from (450, 250) to (450, 360), curves to (349, 440) and ends at (239, 440).
 */
const fromSolar = (color: string, x: number, corner: number, end: number): Line => [
  color,
  (pen) => {
    pen.moveTo(x, start.y)
    pen.lineTo(x, start.y + 110)
    pen.quadraticCurveTo(x, turn, corner, turn)
    pen.lineTo(end, turn)
  },
]

/**
 * `towards` only gives the direction of the second side for `arcTo`. With x = 450 the arc of
 * radius 75 leaves the upright at (450, 595) and meets the level at (375, 520).
 */
const fromLoads = (color: string, x: number, towards: number, end: number): Line => [
  color,
  (pen) => {
    pen.moveTo(x, 750)
    pen.lineTo(x, 625)
    pen.arcTo(x, 520, towards, 520, 75)
    pen.lineTo(end, 520)
  },
]

const lines: Line[] = [
  fromSolar(orange, start.x, leftEnd + 110, leftEnd),
  straight(teal, [500, 250], [500, 750]),
  straight(orange, [238, 480], [760, 480]),
  fromSolar(teal, start.x + 100, leftEnd + 521 - 110, leftEnd + 521),
  fromLoads(teal, 450, 200, 238),
  fromLoads(orange, 550, 850, 760),
]

export interface Place {
  x: number
  y: number
  /** In degrees. */
  angle: number
}

const curve = 68
/**
 * One coordinate of a quadratic Bézier curve: t = 0 gives `from`, t = 1 gives `to`. In `way`, x
 * thus runs from 450 to 309, and the level part goes on at 308 without a jump.
 */
const bend = (t: number, from: number, by: number, to: number) =>
  (1 - t) ** 2 * from + 2 * t * (1 - t) * by + t ** 2 * to

/** Where the picture is, frame by frame: down from solar, round the corner, then along to the battery. */
export const way: Place[] = [
  ...Array.from({ length: 110 }, (_, n) => ({ x: start.x, y: start.y + n, angle: 0 })),
  ...Array.from({ length: curve + 1 }, (_, n) => ({
    x: bend(n / curve, start.x, start.x - 30, leftEnd + 70),
    y: bend(n / curve, start.y + 110, turn, turn),
    angle: (n / curve) * 90,
  })),
  ...Array.from({ length: 70 + size / 2 }, (_, n) => ({ x: leftEnd + 69 - n, y: turn, angle: 90 })),
]

export function drawFlow(pen: CanvasRenderingContext2D, picture: CanvasImageSource, { x, y, angle }: Place) {
  pen.clearRect(0, 0, 1000, 1000)
  pen.save()
  // The picture turns about (x + 22, y + 22), but its centre lies 22 left of and above that point.
  // So the centre is (x, y) at 0° and (x + 44, y) at 90°. The last frame has x = 217, which puts
  // the left edge at 217 + 44 - 22 = 239, just at `leftEnd`.
  pen.translate(x + size / 2, y + size / 2)
  pen.rotate((angle * Math.PI) / 180)
  pen.translate(-size / 2, -size / 2)
  pen.drawImage(picture, -size / 2, -size / 2, size, size)
  pen.restore()
  pen.save()
  pen.translate(0.5, 0.5) // lines fall on whole points
  pen.lineWidth = 6
  for (const [color, draw] of lines) {
    pen.strokeStyle = color
    // Without a new path, each stroke would paint the earlier lines again in the current colour.
    pen.beginPath()
    draw(pen)
    pen.stroke()
  }
  pen.restore()
}
