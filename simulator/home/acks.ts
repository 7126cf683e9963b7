import type { World } from '../types.ts'

/*
 * Commands to devices take some time. The page gets a topic at once, and asks for its answer until the device has
 * sent one.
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

/** The answer of the device. Undefined until it has come, which it never does while the device is silent or offline. */
export function answerTo(world: World, topic: unknown): Ack | undefined {
  const { deviceOffline, deviceSilent } = world.switches
  const ack = acks(world).get(String(topic))
  return ack && !deviceOffline && !deviceSilent && ack.at <= Date.now() ? ack : undefined
}

/** For how many milliseconds the page has waited. */
export const waitedFor = (world: World, topic: unknown) =>
  Date.now() - (acks(world).get(String(topic))?.at ?? 0) + answersAfter
