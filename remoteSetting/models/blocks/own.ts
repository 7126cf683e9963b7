import type { Section } from '../../../device/rows.ts'

/** The sections that a line has of its own. A name in between says after which common section the next ones come. */
export type Own = (Section | string)[]

/**
 * Adds a line's own sections to a common page:
 * - one with the name of a common section replaces it, in the same place
 * - a new one follows the section before it in `own`; without any, it comes before the resets or the new password
 * - after a name, sections come right behind the common section of that name, even if they replace another one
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

/** Removes these common sections. */
export const without = (...labels: string[]): Section[] => labels.map((label) => ({ kind: 'section', label, rows: [] }))
