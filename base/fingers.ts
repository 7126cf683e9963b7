/** Where the fingers on the screen are: the point between them, their distance, and their angle. */
export interface Hold {
  x: number
  y: number
  gap: number
  /** In degrees. */
  angle: number
}

type Finger = Pick<PointerEvent, 'clientX' | 'clientY'>

/** Only the first two fingers count. One alone has a distance of 1, so that it never zooms. */
export function holdOf(fingers: Iterable<Finger>): Hold {
  const [one, other] = [...fingers] as [Finger, Finger?]
  const { clientX: x, clientY: y } = one
  if (!other) return { x, y, gap: 1, angle: 0 }
  const [wide, high] = [other.clientX - x, other.clientY - y]
  return {
    x: x + wide / 2,
    y: y + high / 2,
    gap: Math.hypot(wide, high),
    angle: (Math.atan2(high, wide) * 180) / Math.PI,
  }
}
