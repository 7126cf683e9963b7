/** The transition to the next page: back to one that was seen before, or on to a new one. The first page has none. */
export function turns(seen: string[] = []) {
  return (path: string) => {
    const at = seen.indexOf(path)
    if (at < 0) return seen.push(path) > 1 ? 'slide-left' : undefined
    seen.splice(at + 1, 1)
    return 'slide-right'
  }
}
