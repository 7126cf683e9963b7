import { keep, session } from './storage.ts'

/** The version of the build on the server; undefined when the server doesn't answer. */
export async function serverVersion(address: string): Promise<number | undefined> {
  try {
    const reply = await fetch(`${address}?t=${Date.now()}`)
    return (await reply.json()).version
  } catch {
    return undefined
  }
}

/** Whether the server has a newer build. True once for each: after a reload, a cache may still give the old one. */
export function isNewBuild(version = 0) {
  if (version <= __BUILD__ || session('reloadedFor') === String(version)) return false
  keep(sessionStorage, { reloadedFor: version })
  return true
}
