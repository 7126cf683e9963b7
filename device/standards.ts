import { poll } from '../base/poll.ts'
import type { RegisterValue } from './places.ts'

/** One entry of a grid standard: a whole register, or the high or the low byte of one. */
export interface StandardValue {
  reg: number
  value: number | string
  type: string
}

/** The registers that a standard writes. Two entries of one register are its two bytes. */
export function registersOf(standard: StandardValue[]): RegisterValue[] {
  const found = new Map<number, StandardValue[]>()
  for (const entry of standard) found.set(entry.reg, [...(found.get(entry.reg) ?? []), entry])
  return [...found].flatMap(([reg, [first, second, ...more]]) => {
    const [own, other] = [Number(first!.value), Number(second?.value ?? 0)]
    const firstIsHigh = first!.type === 'uint8h'
    if (more.length) return []
    if (!second) return { reg, val: firstIsHigh ? 256 * own : own }
    return { reg, val: firstIsHigh ? 256 * own + other : 256 * other + own }
  })
}

/** The cloud's codes for an import that is running, done or has failed. */
const running = [0, 1]
const done = 2
const failed = 3
/** So many questions in a row may go unanswered. */
const patience = 5

/** Waits for an import to end, which takes minutes. */
export async function followImport(askState: () => Promise<{ code?: number }>, signal?: AbortSignal) {
  let unanswered = 0
  async function ask() {
    try {
      const { code = failed } = await askState()
      unanswered = 0
      return code
    } catch {
      return ++unanswered < patience ? running[0]! : failed
    }
  }
  const last = await poll({ ask, done: (code) => !running.includes(code), every: 2000, tries: Infinity, signal })
  return last === done ? 'done' : 'failed'
}
