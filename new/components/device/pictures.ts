import { local, readJson } from '../../../base/storage.ts'
/** The key is spelled as older pages in the same storage have it. */
const KEY = 'deivcePicCache'

/** Pictures of devices that were seen before, so that a page has one before its first reply. */
export function useDevicePicCache() {
  const kept = readJson(local(KEY))
  const pictures: Record<string, string> = { ...(kept as object) }
  return {
    getDevicePic: (sn: string): string | undefined => pictures[sn],
    storePic(sn: string, address: string) {
      pictures[sn] = address
      localStorage.setItem(KEY, JSON.stringify(pictures))
    },
  }
}
