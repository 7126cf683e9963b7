import type { Hold } from '../../base/fingers.ts'

/** How a roof lies in its frame: pixels between their middles, its size, and its angle in degrees. */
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

/** The whole roof, with a little air around it. */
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
 * The roof follows the fingers: what lies under each stays there. `from` and `to` count from the middle of the frame,
 * which never leaves the roof.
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

/** Whether what is written on it would stand on its head. */
export const isUpsideDown = ({ angle }: Pose) => Math.cos(radians(angle)) < -0.01
