import type { RouteRecordRaw } from 'vue-router'

/**
 * Each text stands in a file of `documents/`, which the page of an edition can replace: an edition with a text of its
 * own gets a file, and names it here.
 */
interface Law {
  path: string
  name: string
  text: string
  title: string
  /** Whose text it is; the address says it where nothing stands here. */
  company?: string
}

const privacy = { text: 'privacy.en', title: 'Privacy Policy' }
const service = { text: 'service.en', title: 'Terms of Service' }
const own = { company: 'Vexara' }
const ilvoro = { company: 'Ilvoro' }

const partner = { meta: { example: { companyName: 'Sonnwerk', appName: 'Sonnenblick' } } }

const laws: Law[] = [
  { path: 'privacy', name: 'VexaraPrivacy', text: 'privacy.zh', title: '隐私政策', ...own },
  { path: 'service', name: 'VexaraService', text: 'service.zh', title: '服务条款', ...own },
  { path: 'privacy/en_us', name: 'VexaraPrivacyEn', ...privacy, ...own },
  { path: 'service/en_us', name: 'VexaraServiceEn', ...service, ...own },
  { path: 'privacy/ja_jp', name: 'VexaraPrivacyJa', text: 'privacy.ja', title: 'のプライバシーポリシー', ...own },
  { path: 'service/ja_jp', name: 'VexaraServiceJa', text: 'service.ja', title: '利用規約', ...own },
  { path: 'ilvoro/privacy/en_us', name: 'IlvoroPrivacyEn', ...privacy, ...ilvoro },
  { path: 'ilvoro/service/en_us', name: 'IlvoroServiceEn', ...service, ...ilvoro },
  { path: ':odm/privacy/en_us', name: 'OdmPrivacyEn', ...privacy },
  { path: ':odm/service/en_us', name: 'OdmServiceEn', ...service },
  { path: ':odm/privacy_2/en_us', name: 'OdmPrivacyEn2', ...privacy },
  { path: ':odm/service_2/en_us', name: 'OdmServiceEn2', ...service },
]

const sdkList = { meta: { about: [] }, component: () => import('./SdkList.vue') }

export default [
  ...laws.map(({ path, name, ...props }) => ({
    path: `/law/${path}`,
    name,
    props,
    ...(props.company ? {} : partner),
    component: () => import('./LawPage.vue'),
  })),
  { path: '/sdklist-doc', name: 'sdkListDoc', ...sdkList },
  { path: '/phone/sdklist-doc', name: 'PhoneSdkListDoc', ...sdkList },
] satisfies RouteRecordRaw[]
