import { send } from './phone.ts'
import { settings } from './settings.ts'
import { keep, local, session } from './storage.ts'

export type Query = Record<string, unknown>

export const encoded = (query: Query) =>
  new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)]))

/** Opens a page of the new front end that speaks with the device on the local network. */
export function toVue3LocalPage({ url, params = {} }: { url: string; params?: Query }) {
  const query = {
    appType: 9,
    lang: local('lang') || 'en_US',
    statusBarHeight: local('statusBarHeight') || 0,
    ...params,
  }
  const device = session('LocalDomain') === '2' ? settings.device.secure : settings.device.plain
  send('openUrl', { targetUrl: `${url}?${encoded(query)}&apiHost=${device}`, type: 3 })
}

/** The Wi-Fi of a device's module, which has no internet. */
export const networkOf = (registrationNumber: string) => `Wifi_${registrationNumber}`

/** Takes the phone off the device's network; the module's token has no use anywhere else. */
export function leaveNetwork(registrationNumber = session('RegSN')) {
  send('WIFI', { action: 'disConnect', ssid: networkOf(registrationNumber) })
  keep(localStorage, { moduleToken: undefined })
}
