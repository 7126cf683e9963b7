import type { RouteRecordRaw } from 'vue-router'

/** Pages that others open by these names or paths. Until an area has them they say that they are not there yet. */
const expected: Record<string, string> = {
  sdkListDoc: '/sdklist-doc',
  PhoneSdkListDoc: '/phone/sdklist-doc',
  VexaraPrivacy: '/law/privacy',
  VexaraService: '/law/service',
  VexaraPrivacyEn: '/law/privacy/en_us',
  VexaraServiceEn: '/law/service/en_us',
  VexaraPrivacyJa: '/law/privacy/ja_jp',
  VexaraServiceJa: '/law/service/ja_jp',
  IlvoroPrivacyEn: '/law/ilvoro/privacy/en_us',
  IlvoroServiceEn: '/law/ilvoro/service/en_us',
  OdmPrivacyEn: '/law/:odm/privacy/en_us',
  OdmServiceEn: '/law/:odm/service/en_us',
  OdmPrivacyEn2: '/law/:odm/privacy_2/en_us',
  OdmServiceEn2: '/law/:odm/service_2/en_us',
  WindTurbine: '/wind-turbine',
  ...Object.fromEntries(
    `BiSettingDetail BoostSetting KolvaneBasicDetail DeviceSupport DruskIntroduction
    EPIntroduce Evsetg1 FlipAmber FlipDetails FlipHistoryDeatils FlipJoinAmber FlipList Gear heatPumpSettingPage
    LoopSettingCreat LoopSettingEdit MuteSettingEdit
    TolmarIntroduction VppStepOne VppStepTwo VppStepTwoDetails VppStepThree WarrantyEdit`
      .split(/\s+/)
      .map((name) => [name, `/coming/${name}`]),
  ),
}

export function stillToCome(pages: readonly Pick<RouteRecordRaw, 'name' | 'path'>[]): RouteRecordRaw[] {
  const there = new Set<unknown>(pages.flatMap(({ name, path }) => [name, path]))
  return Object.entries(expected)
    .filter(([name, path]) => !there.has(name) && !there.has(path))
    .map(([name, path]) => ({ name, path, component: () => import('./Coming.vue') }))
}
