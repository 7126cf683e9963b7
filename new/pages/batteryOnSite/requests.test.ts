/*
 * Checks that a cluster's serial number, once met, guards later reads and firmware uploads. The
 * stubbed fetch tells the requests apart by their body: text is a read, anything else is the
 * upload.
 */
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => {
  vi.unstubAllGlobals()
  vi.resetModules()
})

test('no firmware goes to a neighbour that answers in place of the battery, nor are its values shown', async () => {
  const device = 'apiHost=http://192.168.10.10&pwd=1'
  vi.stubGlobal('location', { href: `http://127.0.0.1/#/locals/device-detail/battery/cluster?${device}&wsn=WF1` })
  // The module keeps the serial numbers it has met, so a fresh import is needed to start with
  // none.
  vi.resetModules()
  const { readCluster, sendFirmware } = await import('./requests.ts')
  let answering = 'BMU1'
  const updated: string[] = []
  vi.stubGlobal('fetch', async (_: string, { body }: { body: string | FormData }) => {
    if (typeof body === 'string') return new Response(JSON.stringify({ sn: { value: answering } }))
    updated.push(answering)
    return new Response('Y')
  })
  const file = new File(['1'], 'battery.bin')
  expect(await readCluster(2)).toEqual({ sn: 'BMU1' })
  location.href = `http://127.0.0.1/#/locals/device-update?${device}&from=1`
  answering = 'BMU7' // the phone has changed the Wi-Fi by itself
  // The check before the upload reads cluster 2 again, as that was read last.
  expect(await sendFirmware(file)).toBe(false)
  answering = 'BMU1'
  expect(await sendFirmware(file)).toBe(true)
  answering = 'BMU7'
  await expect(readCluster(2)).rejects.toThrow('Another battery')
  expect(updated).toEqual(['BMU1'])
})
