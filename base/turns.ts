/** How the next page comes in: from the left when it was seen before, else from the right. The first one is simply there. */
export function turns(seen: string[] = []) {
  return (path: string) => {
    const at = seen.indexOf(path)
    if (at < 0) return seen.push(path) > 1 ? 'slide-left' : undefined
    seen.splice(at + 1, 1)
    return 'slide-right'
  }
}
