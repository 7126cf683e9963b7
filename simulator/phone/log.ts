import { shallowReactive } from 'vue'
import { masked } from '../masked.ts'
import type { LogEntry } from '../types.ts'
import { logAddress, server, tellServer } from './state.ts'

export interface Line {
  id: number
  at: number
  /** A message from the page or the phone, a call to the cloud or a device, or an error. */
  kind: 'page' | 'phone' | 'cloud' | 'device' | 'problem'
  title: string
  parts: Record<string, unknown>
  good: boolean
}

export const lines = shallowReactive<Line[]>([])
const most = 300

let lastId = 0
export function note(
  kind: Line['kind'],
  title: string,
  parts: Record<string, unknown> = {},
  good = kind !== 'problem',
) {
  lines.unshift({ id: ++lastId, at: Date.now(), kind, title, parts: masked(parts) as Line['parts'], good })
  lines.length = Math.min(lines.length, most)
}

const entries = new EventSource(logAddress)
// After a restart, the server doesn't know this world any more.
entries.addEventListener('open', () => {
  const { switches, wifi, time, shift } = server
  if (time) void tellServer({ remembered: { switches, wifi, time, shift } })
})
entries.addEventListener('message', ({ data }) => {
  const { to, title, sent, answered, took, good }: LogEntry = JSON.parse(data)
  note(to, title, { sent, answered, took: `${took} ms` }, good)
})
