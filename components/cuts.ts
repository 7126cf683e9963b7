/** A whole, such as a day or a year, that is cut into parts. */
export interface Cuts<Part> {
  start: keyof Part
  end: keyof Part
  first: string
  last: string
  /** Where the next part begins when one ends here. */
  after?: (end: string) => string
}

/** A year of dates as "MM/DD": the next part begins on the next day. */
export const yearOf = <Part>(start: keyof Part, end: keyof Part): Cuts<Part> => ({
  start,
  end,
  first: '01/01',
  last: '12/31',
  after: (end) => next(end),
})

/** The date or the minute after this one, or `by` so many. */
export function next(text: string, by = 1) {
  const [one, two] = text.split(/\D/).map(Number)
  if (text.includes('/'))
    return new Date(Date.UTC(2024, one! - 1, two! + by)).toISOString().slice(5, 10).replace('-', '/')
  // The minute after 23:59 ends the day.
  return new Date(Date.UTC(2024, 0, 1, one, two! + by)).toISOString().slice(11, 16).replace('00:00', '24:00')
}

/**
 * Ends a part earlier or later: the next one begins there, and behind the last one comes a `fresh` one. Without `fresh`
 * there can be gaps: they stay, unless this part fills them.
 */
export function moveEnd<Part extends object>(
  parts: readonly Part[],
  index: number,
  end: string,
  rule: Cuts<Part>,
  fresh?: object,
): Part[] {
  const { last, after = (text: string) => text } = rule
  const until = end < last ? end : last
  const kept = parts.slice(0, index + 1).map((part, n) => (n === index ? { ...part, [rule.end]: until } : part))
  if (until === last) return kept
  const from = after(until)
  const rest = parts.slice(index + 1).filter((part) => String(part[rule.end]) > until && String(part[rule.end]) >= from)
  const [following = fresh && ({ ...fresh, [rule.end]: last } as Part), ...others] = rest
  if (!following) return kept
  const isBehind = (end: unknown) => String(following[rule.start]) > after(String(end))
  const isApart = !fresh && isBehind(parts[index]![rule.end]) && isBehind(until)
  return [...kept, isApart ? following : { ...following, [rule.start]: from }, ...others]
}

/** Takes a part out: the one before it, or else the one after, fills its place. Without `fresh` that stays free. */
export function removePart<Part extends object>(
  parts: readonly Part[],
  index: number,
  rule: Cuts<Part>,
  fresh?: object,
): Part[] {
  if (!fresh) return parts.filter((_, n) => n !== index)
  const gone = parts[index]!
  return parts
    .map((part, n) => {
      if (n === index - 1) return { ...part, [rule.end]: gone[rule.end] }
      if (index === 0 && n === 1) return { ...part, [rule.start]: gone[rule.start] }
      return part
    })
    .filter((_, n) => n !== index)
}
