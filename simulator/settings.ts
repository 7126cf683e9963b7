import { runInNewContext } from 'node:vm'
import type { Settings } from '../base/settings.ts'
import source from '../settings.js?raw'
import { chatScript, storePage } from './outside.ts'

/** The settings that ship, read as a page reads them. */
export const shipped: Settings = runInNewContext(`const window = {}\n${source}\nwindow.settings`)

/** settings.js as pages get it here: what ships, with every address leading into this world. */
export function settingsFor(world: string, host: string) {
  // The cloud has another name than the page, so that calls cross an origin as they do in the app.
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
