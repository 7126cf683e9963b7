/*
 * Lists the hub's pages, each loaded by a dynamic import when its route is first visited. `meta`
 * says which parameters a page is about and gives sample values for them. The pages share two such
 * records, while feed control and remote setting name `sn` in place of `wifiSn`.
 */
import type { RouteRecordRaw } from 'vue-router'

/**
 * Both names hold the same number, just as `about` in `useHub` fills both from one parameter.
 */
const example = { wifiSn: 'KO0000011', sn: 'KO0000011' }
/**
 * Shared by several routes as one object, so a change at run time would reach all of them.
 */
const meta = { about: ['wifiSn'], example }

/** Opened with `askPage`: each question has a page of its own. */
const asked = { about: ['ask', 'wifiSn'], example }

/**
 * `useHub` opens pages by `name`, and its `search` asks for 'AddDevice', so a renamed route needs
 * its callers changed too.
 */
export default [
  { path: '/tolmar/home', name: 'TolmarHome', meta, component: () => import('./TolmarHome.vue') },
  { path: '/tolmar/system-info', name: 'TolmarSystemInfo', meta, component: () => import('./SystemInfo.vue') },
  { path: '/tolmar/device-detail', name: 'TolmarDeviceDetail', meta, component: () => import('./HubDetail.vue') },
  { path: '/tolmar/network', name: 'NetworkConfiguration', meta, component: () => import('./HotSpotName.vue') },
  {
    path: '/tolmar/feed-control',
    name: 'FeedControl',
    meta: { about: ['sn'], example },
    component: () => import('./FeedControl.vue'),
  },
  { path: '/tolmar/device-list', name: 'TolmarDeviceList', meta, component: () => import('./DeviceList.vue') },
  {
    path: '/tolmar/consumer-equipment',
    name: 'ConsumerEquipment',
    meta,
    component: () => import('./LoadPriorities.vue'),
  },
  { path: '/tolmar/add-device', name: 'AddDevice', meta: asked, component: () => import('./AddDevice.vue') },
  { path: '/tolmar/search-result', name: 'SearchResult', meta: asked, component: () => import('./SearchResult.vue') },
  { path: '/tolmar/manually-add', name: 'ManuallyAdd', meta, component: () => import('./ManuallyAdd.vue') },
  { path: '/tolmar/load-info', name: 'SetHeatPump', meta: asked, component: () => import('./LoadInfo.vue') },
  { path: '/tolmar/dry-point', name: 'DryPointSetting', meta, component: () => import('./DryContacts.vue') },
  {
    path: '/tolmar/remote-setting',
    name: 'TolmarRemoteSetting',
    meta: { about: ['sn'], example },
    component: () => import('./RemoteSetting.vue'),
  },
] satisfies RouteRecordRaw[]
