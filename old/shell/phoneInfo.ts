import { ask, isApple } from '../../base/phone.ts'
import { keep } from '../../base/storage.ts'

interface DeviceInfo {
  model: string
  platform: string
  version: string
  manufacturer: string
}

/** Keeps on what phone the pages run: feedback and the version check tell it. */
export async function learnPhone() {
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
  keep(sessionStorage, { androidVer: info.version.split('.')[0] })
  keep(localStorage, {
    AppModel: info.model,
    AppPlatform: info.platform,
    AppVersion: info.version,
    AppManufacturer: info.manufacturer,
  })
}
