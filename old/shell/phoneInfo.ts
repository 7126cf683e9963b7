import { ask, isApple } from '../../base/phone.ts'
import { keep } from '../../base/storage.ts'

/** Resolves when the phone's interface is ready. The event comes only once, so this listens from the start. */
export const deviceReady = new Promise<unknown>((resolve) => document.addEventListener('deviceready', resolve))

interface DeviceInfo {
  model: string
  platform: string
  version: string
  manufacturer: string
}

/** The width of a Chinese character in the phone's font. */
function letterWidth() {
  const probe = document.body.appendChild(document.createElement('span'))
  probe.textContent = '中'
  probe.style.cssText = 'position: absolute; visibility: hidden'
  const width = probe.offsetWidth
  probe.remove()
  return width
}

/** Stores facts about the phone, for the feedback, the version check, and the layout of older front ends. */
export async function learnPhone() {
  keep(localStorage, { znFontWidth: letterWidth() })
  if (isApple()) {
    keep(sessionStorage, { isIos: true, phoneType: 'ios' })
    keep(localStorage, { phoneTypeLogo: 1, AppModel: 'iPhone', AppPlatform: 'IOS', AppManufacturer: 'iPhone' })
    const version = /iPhone OS ([\d_]+)/.exec(navigator.userAgent)?.[1]
    if (version) keep(localStorage, { AppVersion: version.replace(/_/g, '.') })
    return
  }
  keep(sessionStorage, { androidVer: 13, phoneType: 'android' })
  keep(localStorage, { phoneTypeLogo: 0 })
  const info = await ask<DeviceInfo>('getDeviceInfo')
  if (!info) return
  keep(sessionStorage, { androidVer: String(info.version).split('.')[0] })
  keep(localStorage, {
    AppModel: info.model,
    AppPlatform: info.platform,
    AppVersion: info.version,
    AppManufacturer: info.manufacturer,
  })
}
