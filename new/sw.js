// Web views that were opened long ago may still run a worker that answers with the files of an old build.
// This one takes its place, throws those files away and goes.
addEventListener('install', () => skipWaiting())
addEventListener('activate', (event) =>
  event.waitUntil(
    (async () => {
      await clients.claim()
      // Another app of this host opens where there is no internet.
      for (const name of await caches.keys()) if (!name.startsWith('microinverterremote')) await caches.delete(name)
      await registration.unregister()
    })(),
  ),
)
