export interface Settings {
  cipherKey: string
  cipherVector: string
  serviceAccessCode: string
  advancedUnlockCode: string
  outputControlUnlockPassword: string
  /** By line, accessory or request: our registers and the device's own. */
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

/** The settings.js beside the start page has run before any module. */
export const settings = (globalThis as unknown as { settings: Settings }).settings

/** An emptied code matches nothing, and neither does an entry that was left empty. */
export const isCode = (code: string | undefined, entered: string) => Boolean(code) && String(code) === entered
