import { local, readJson } from '../../../base/storage.ts'

/** The key is misspelled on purpose: earlier builds have left their pictures under it. */
const KEY = 'deivcePicCache'
const kept = (): Record<string, string> => ({ ...(readJson(local(KEY)) as object) })

/** The picture that a device had when it was last shown. A page has it before the first reply. */
export const getDevicePic = (device: string): string | undefined => kept()[device]

export const storePic = (device: string, address: string) =>
  localStorage.setItem(KEY, JSON.stringify({ ...kept(), [device]: address }))
