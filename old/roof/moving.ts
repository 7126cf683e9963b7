import type { Hold } from '../../base/fingers.ts'

/** The position of a roof in its frame: the distance between the centres in pixels, scale, and angle in degrees. */
export interface Pose {
  x: number
  y: number
  scale: number
  angle: number
}
export interface Size {
  width: number
  height: number
}

const radians = (angle: number) => (angle * Math.PI) / 180
const turned = (x: number, y: number, angle: number): [number, number] => {
  const [cos, sin] = [Math.cos(radians(angle)), Math.sin(radians(angle))]
  return [x * cos - y * sin, x * sin + y * cos]
}
const within = (value: number, most: number) => Math.min(most, Math.max(-most, value))

/** The position that shows the whole roof, with a margin. */
export function fitting(roof: Size, frame: Size, angle: number): Pose {
  const [cos, sin] = [Math.abs(Math.cos(radians(angle))), Math.abs(Math.sin(radians(angle)))]
  const width = roof.width * cos + roof.height * sin
  const height = roof.width * sin + roof.height * cos
  const air = 24
  const scale = Math.min((frame.width - air) / width, (frame.height - air) / height, largest)
  return { x: 0, y: 0, scale: Math.max(scale, 0.01), angle }
}
const largest = 2.5

/**
 * Moves, turns and scales the roof so that it stays under the fingers. `from` and `to` are relative to the centre of
 * the frame. The roof can't be moved off that centre.
 */
export function follow(pose: Pose, from: Hold, to: Hold, roof: Size, smallest: number): Pose {
  const scale = Math.min(Math.max(largest, smallest), Math.max(smallest, pose.scale * (to.gap / (from.gap || 1))))
  const grown = scale / pose.scale
  const [x, y] = turned((pose.x - from.x) * grown, (pose.y - from.y) * grown, to.angle - from.angle)
  const angle = pose.angle + to.angle - from.angle
  const [across, down] = turned(to.x + x, to.y + y, -angle)
  const held = turned(within(across, (roof.width * scale) / 2), within(down, (roof.height * scale) / 2), angle)
  return { x: held[0], y: held[1], scale, angle }
}

/** Whether texts on the roof would be upside down. */
export const isUpsideDown = ({ angle }: Pose) => Math.cos(radians(angle)) < -0.01
