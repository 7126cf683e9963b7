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

/** Earlier builds left a worker in the web view that answers with their files. */
export async function delPWA() {
  if ('caches' in globalThis) for (const name of await caches.keys()) void caches.delete(name)
  const workers = (await navigator.serviceWorker?.getRegistrations()) ?? []
  for (const worker of workers) void worker.unregister()
  if (workers.length && isNewBuild(await ask())) setTimeout(() => location.reload(), 1000)
}
