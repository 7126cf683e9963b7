import { local, readJson } from '../../../base/storage.ts'

/** The key is spelled as older pages in the same storage have it. */
const KEY = 'deivcePicCache'
const kept = (): Record<string, string> => ({ ...(readJson(local(KEY)) as object) })

/** Pictures of devices that were seen before, so that a page has one before its first reply. */
export const useDevicePicCache = () => ({
  getDevicePic: (sn: string): string | undefined => kept()[sn],
  storePic: (sn: string, address: string) => localStorage.setItem(KEY, JSON.stringify({ ...kept(), [sn]: address })),
})
