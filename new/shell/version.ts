import { send } from '../../base/phone.ts'

let told = __BUILD__

/** Hands over the version of the files on the server. */
async function askServer(take: (version: number) => void) {
  try {
    const reply = await fetch(`./version.json?t=${Date.now()}`)
    take((await reply.json()).version)
  } catch {} // no news
}

/** The phone hears of each newer version once. */
function tellPhone(version: number) {
  if (version <= told) return
  send('nativeRefresh', { oldVer: told, newVer: version })
  told = version
}

export const versionCheck = () => void setTimeout(askServer, 0, tellPhone)

/** Earlier builds left a worker in the web view that answers with their files. */
export async function delPWA() {
  if ('caches' in globalThis) for (const name of await caches.keys()) void caches.delete(name)
  const workers = (await navigator.serviceWorker?.getRegistrations()) ?? []
  for (const worker of workers) void worker.unregister()
  if (workers.length)
    await askServer((version) => {
      if (version <= __BUILD__ || sessionStorage.getItem('reloadedFor') === String(version)) return
      sessionStorage.setItem('reloadedFor', String(version))
      setTimeout(() => location.reload(), 1000)
    })
}
