/*
 * Leads each address of a legal text to one page component, and says through `props` which
 * document and title it shows. Fixed routes also pass a company; the `:odm` routes leave it out,
 * so the name has to come from the address. The paths ending in `_2` are for addresses that can
 * name an app as well. Two more routes show the SDK list.
 */
import type { RouteRecordRaw } from 'vue-router'

/*
 * Each text stands in a file of `documents/`. An edition that wants one of its own gets a file, and names it here. Whose
 * text it is says `company`, or else the address.
 */
const company = 'Vexara'
/**
 * Shared by each English route for this text, so a new file name here reaches them all.
 */
const privacy = { text: 'privacy.en', title: 'Privacy Policy' }
const service = { text: 'service.en', title: 'Terms of Service' }
/**
 * Sample values for addresses that name a company alone.
 */
const meta = { example: { companyName: 'Sonnwerk' } }
/**
 * For the `_2` paths, where `namesIn` looks for `&appName=` behind the company.
 */
const metaOfApp = { example: { companyName: 'Sonnwerk', appName: 'Sonnenblick' } }

/**
 * Vue Router ranks fixed segments above parameters, so `/law/ilvoro/privacy/en_us` wins over
 * `/law/:odm/privacy/en_us` whatever the order here.
 */
export default [
  {
    path: '/law/privacy',
    name: 'VexaraPrivacy',
    props: { text: 'privacy.zh', title: '隐私政策', company },
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/service',
    name: 'VexaraService',
    props: { text: 'service.zh', title: '服务条款', company },
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/privacy/en_us',
    name: 'VexaraPrivacyEn',
    props: { ...privacy, company },
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/service/en_us',
    name: 'VexaraServiceEn',
    props: { ...service, company },
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/privacy/ja_jp',
    name: 'VexaraPrivacyJa',
    props: { text: 'privacy.ja', title: 'のプライバシーポリシー', company },
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/service/ja_jp',
    name: 'VexaraServiceJa',
    props: { text: 'service.ja', title: '利用規約', company },
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/ilvoro/privacy/en_us',
    name: 'IlvoroPrivacyEn',
    props: { ...privacy, company: 'Ilvoro' },
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/ilvoro/service/en_us',
    name: 'IlvoroServiceEn',
    props: { ...service, company: 'Ilvoro' },
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/:odm/privacy/en_us',
    name: 'OdmPrivacyEn',
    props: privacy,
    meta,
    // Any partner matches `:odm`, so a new one needs no route unless it wants a text of its own.
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/:odm/service/en_us',
    name: 'OdmServiceEn',
    props: service,
    meta,
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/:odm/privacy_2/en_us',
    name: 'OdmPrivacyEn2',
    props: privacy,
    meta: metaOfApp,
    component: () => import('./LawPage.vue'),
  },
  {
    path: '/law/:odm/service_2/en_us',
    name: 'OdmServiceEn2',
    props: service,
    meta: metaOfApp,
    component: () => import('./LawPage.vue'),
  },
  { path: '/sdklist-doc', name: 'sdkListDoc', meta: { about: [] }, component: () => import('./SdkList.vue') },
  {
    path: '/phone/sdklist-doc',
    name: 'PhoneSdkListDoc',
    meta: { about: [] },
    // Same component as the route before, under a second path and name.
    component: () => import('./SdkList.vue'),
  },
] satisfies RouteRecordRaw[]
