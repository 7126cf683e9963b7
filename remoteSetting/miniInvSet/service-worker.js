// A phone that has joined the Wi-Fi of an inverter has no internet: this worker keeps the app's files for it.
// The build puts `files` and `build` before these lines.
/* global files, build */
const prefix = 'microinverterremote'
const name = `${prefix}-${build}`
const pages = ['index.html', 'settings.js']

addEventListener('install', (event) => {
  skipWaiting()
  // From the server: the browser may still hold the start page of the build before, which names other files.
  const fresh = pages.map((page) => new Request(page, { cache: 'reload' }))
  event.waitUntil(caches.open(name).then((cache) => cache.addAll([...files, ...fresh])))
})

addEventListener('activate', (event) =>
  event.waitUntil(
    (async () => {
      await clients.claim()
      for (const other of await caches.keys())
        if (other.startsWith(prefix) && other !== name) await caches.delete(other)
    })(),
  ),
)

addEventListener('fetch', (event) => {
  const { method, url } = event.request
  const file = url.split(/[?#]/)[0].slice(registration.scope.length) || 'index.html'
  if (method !== 'GET' || !url.startsWith(registration.scope)) return
  if (files.includes(file)) event.respondWith(kept(file).then((known) => known ?? fetch(event.request)))
  if (pages.includes(file)) event.respondWith(newest(event.request, file))
})

const kept = async (file) => (await caches.open(name)).match(file)

/** Start pages name the files of their build: the server's own comes first, unless it doesn't answer soon. */
async function newest(request, file) {
  const known = await kept(file)
  if (!known) return fetch(request)
  const late = new Promise((resolve) => setTimeout(resolve, 3000, known))
  return Promise.race([fetch(request).catch(() => known), late])
}
