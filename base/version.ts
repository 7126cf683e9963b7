import { keep, session } from './storage.ts'

/** The version of the files on the server; nothing when it can't be had. */
export async function serverVersion(address: string): Promise<number | undefined> {
  try {
    const reply = await fetch(`${address}?t=${Date.now()}`)
    return (await reply.json()).version
  } catch {
    return undefined
  }
}

/** Whether a newer build waits. Says so once for each: a cache may keep giving the old one after a reload. */
export function isNewBuild(version = 0) {
  if (version <= __BUILD__ || session('reloadedFor') === String(version)) return false
  keep(sessionStorage, { reloadedFor: version })
  return true
}
