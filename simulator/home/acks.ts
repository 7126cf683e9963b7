import type { World } from '../types.ts'

/*
 * A device answers the cloud later than the cloud answers the page. The page gets a topic, and asks for what came
 * under it until the device has spoken.
 */
const answersAfter = 1500 // ms

interface Ack {
  at: number
  content: unknown
}
const acks = (world: World) => world.keep('acks', () => new Map<string, Ack>())

export function later(world: World, content: unknown) {
  const topic = `topic-${acks(world).size + 1}`
  acks(world).set(topic, { at: Date.now() + answersAfter, content })
  return { topic, taskId: topic }
}

/** What the device said, once it has; `undefined` before, and for ever while it is silent or offline. */
export function heard(world: World, topic: unknown): Ack | undefined {
  const { deviceOffline, deviceSilent } = world.switches
  const ack = acks(world).get(String(topic))
  return ack && !deviceOffline && !deviceSilent && ack.at <= Date.now() ? ack : undefined
}

/** How long somebody has waited for it, in ms. */
export const waitsFor = (world: World, topic: unknown) =>
  Date.now() - (acks(world).get(String(topic))?.at ?? 0) + answersAfter
