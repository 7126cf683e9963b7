/** The key is spelled as older pages in the same storage have it. */
const KEY = 'deivcePicCache'

function read(): Record<string, string> {
  try {
    const value = JSON.parse(localStorage.getItem(KEY) ?? '')
    if (value && typeof value === 'object' && !Array.isArray(value)) return value
  } catch {} // nothing there, or written by something else
  return {}
}

/** Pictures of devices that were seen before, so that a page has one before its first reply. */
export function useDevicePicCache() {
  const pictures = read()
  return {
    getDevicePic: (sn: string): string | undefined => pictures[sn],
    storePic(sn: string, address: string) {
      pictures[sn] = address
      localStorage.setItem(KEY, JSON.stringify(pictures))
    },
  }
}
