import { send } from '../../base/phone.ts'
import { isNewBuild, serverVersion } from '../../base/version.ts'

/** It lies at the root of the host, wherever the start page stands. */
const ask = () => serverVersion('/version.json')

let told = __BUILD__

/** The phone hears of each newer version once. */
async function tellPhone() {
  const newVer = (await ask()) ?? 0
  if (newVer <= told) return
  send('nativeRefresh', { oldVer: told, newVer })
  told = newVer
}

export const versionCheck = () => void setTimeout(tellPhone)

/** The app for micro inverters lies on the same host, and opens where there is no internet. */
const isForeign = (cache: string) => cache.startsWith('microinverterremote')

/** Earlier builds left a worker in the web view that answers with their files. */
export async function delPWA() {
  if ('caches' in globalThis) for (const name of await caches.keys()) if (!isForeign(name)) void caches.delete(name)
  const registered = (await navigator.serviceWorker?.getRegistrations()) ?? []
  const workers = registered.filter(({ scope }) => location.href.startsWith(scope))
  for (const worker of workers) void worker.unregister()
  if (workers.length && isNewBuild(await ask())) setTimeout(() => location.reload(), 1000)
}
