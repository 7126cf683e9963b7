import type { Section } from '../../../device/rows.ts'

/** Sections of a line's own, and names of common ones that they follow. */
export type Own = (Section | string)[]

/**
 * A page that a line shares with its sisters, with what it has of its own. A section takes the place of the common one with
 * its name; one without rows only takes it away. What the others lack follows what stands before it here, or else comes
 * before what can't be undone, or before the access code. After a name all sections stand there.
 */
export function withOwn(common: Section[], own: Own = []): Section[] {
  const all = [...common]
  const placeOf = (name: Section['label']) => all.findIndex(({ label }) => label === name)
  let next = all.findIndex(({ label }) => label === 'Reset' || label === 'NewPassword')
  if (next < 0) next = all.length
  let isNamed = false
  for (const one of own) {
    const found = placeOf(typeof one === 'string' ? one : one.label)
    if (found >= 0 && !isNamed) next = found
    if (typeof one === 'string') {
      next = found + 1
      isNamed = true
    } else {
      if (found >= 0) all.splice(found, 1)
      if (found >= 0 && found < next) next--
      all.splice(next++, 0, one)
    }
  }
  return all.filter(({ rows }) => rows.length > 0)
}

/** In its place there is nothing. */
export const without = (...labels: string[]): Section[] => labels.map((label) => ({ kind: 'section', label, rows: [] }))
