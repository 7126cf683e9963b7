import { send } from '../../base/phone.ts'
import { isNewBuild, serverVersion } from '../../base/version.ts'

/** The file is at the root of the host, wherever the start page is. */
const ask = () => serverVersion('/version.json')

let told = __BUILD__

/** Tells the phone of each newer version once. */
async function tellPhone() {
  const newVer = (await ask()) ?? 0
  if (newVer <= told) return
  send('nativeRefresh', { oldVer: told, newVer })
  told = newVer
}

export const versionCheck = () => void setTimeout(tellPhone)

/** The settings app for micro inverters is on the same host. Its cache must stay: it works without internet. */
const isForeign = (cache: string) => cache.startsWith('microinverterremote')

/** Removes the service worker of earlier builds, which would go on answering with their old files. */
export async function delPWA() {
  if ('caches' in globalThis) for (const name of await caches.keys()) if (!isForeign(name)) void caches.delete(name)
  const registered = (await navigator.serviceWorker?.getRegistrations()) ?? []
  const workers = registered.filter(({ scope }) => location.href.startsWith(scope))
  for (const worker of workers) void worker.unregister()
  if (workers.length && isNewBuild(await ask())) setTimeout(() => location.reload(), 1000)
}
