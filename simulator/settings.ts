import { runInNewContext } from 'node:vm'
import type { Settings } from '../base/settings.ts'
import source from '../settings.js?raw'
import { chatScript, storePage } from './outside.ts'

/** The settings of the product, from its settings.js. */
export const shipped: Settings = runInNewContext(`const window = {}\n${source}\nwindow.settings`)

/** The settings.js of the simulator: the product's, with the addresses of the simulated cloud and devices. */
export function settingsFor(world: string, host: string) {
  // Another host name than that of the page, as calls go to another origin in the app too.
  const port = host.split(':')[1]
  const cloud = `http://localhost:${port}/cloud/${world}`
  const device = `http://${host}/device/${world}`
  const here: Partial<Settings> = {
    registers: true,
    // One code for all that is advanced.
    advancedUnlockCode: '2222',
    outputControlUnlockPassword: '2222',
    flexibleExportPrefix: '/csip',
    settingClouds: [cloud, cloud],
    selfTestClouds: [cloud, cloud],
    device: { plain: `${device}/plain`, secure: `${device}/secure`, other: `${device}/other` },
    trustedHosts: [...shipped.trustedHosts, `localhost:${port}`],
    stores: { ios: storePage, iosBeta: storePage, android: storePage },
    chat: { script: chatScript, key: 'simulated' },
  }
  return `${source}\nObject.assign(window.settings, ${JSON.stringify(here)})\n`
}
