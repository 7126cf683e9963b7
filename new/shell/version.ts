import { send } from '../../base/phone.ts'

let held = __BUILD__

/** Hands over the server's version when it is newer than the files that run here, once for each version. */
async function whenNewer(tell: (version: number) => void) {
  try {
    const reply = await fetch(`./version.json?t=${Date.now()}`)
    const { version } = await reply.json()
    if (version > held) {
      tell(version)
      held = version
    }
  } catch {} // no news
}

export const versionCheck = () =>
  void setTimeout(() => whenNewer((version) => send('nativeRefresh', { oldVer: held, newVer: version })))

/** Earlier builds left a worker in the web view that answers with their files. */
export async function delPWA() {
  if ('caches' in globalThis) for (const name of await caches.keys()) void caches.delete(name)
  const workers = (await navigator.serviceWorker?.getRegistrations()) ?? []
  for (const worker of workers) void worker.unregister()
  if (workers.length)
    await whenNewer((version) => {
      if (sessionStorage.getItem('reloadedFor') === String(version)) return
      sessionStorage.setItem('reloadedFor', String(version))
      setTimeout(() => location.reload(), 1000)
    })
}
