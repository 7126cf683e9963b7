import type { Texts } from './words.ts'

export interface Settings {
  cipherKey: string
  cipherVector: string
  serviceAccessCode: string
  advancedUnlockCode: string
  outputControlUnlockPassword: string
  /** By product line, accessory or request: the device's register for each of our own numbers. */
  registers: true | Record<string, true | Record<string, number>>
  channelPrefix: string
  vppPrefix: string
  flexibleExportPrefix: string
  featureAppTypes: { path: string; appType: number }[]
  edition: {
    name: string
    websiteType: number
    companyName: string
    apiUrl: string
    apiDocument: string
    contactPage: string
    mobileWeb: string
  }
  /** By edition and language. */
  editionTexts?: Record<string, Record<string, Texts>>
  settingClouds: [string, string]
  selfTestClouds: [string, string]
  device: { plain: string; secure: string; other: string }
  trustedHosts: string[]
  wifiGuide: string
  supportEmail: string
  installerCertificationUrl: string
  mapSearch: string
  packaged: boolean
  stores: { ios: string; iosBeta: string; android: string }
  chat: { script: string; key: string }
  demoUserId: string
}

/** Set by settings.js, which the start page runs before any module. */
export const settings = (globalThis as unknown as { settings: Settings }).settings

/** Whether the user entered the right code. A code that the settings leave empty matches no entry. */
export const isCode = (code: string | undefined, entered: string) => Boolean(code) && String(code) === entered
