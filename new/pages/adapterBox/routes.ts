/*
 * Maps the addresses of the adapter box to its pages, whose components are imported only when a
 * route is first visited. Paths with /g3/ carry samples for a box with adapterDeviceType 2, the
 * others, apart from the load rules, for one with 1. The `meta` of a route names in `about` the
 * parameters that the page depends on and gives sample values in `example`; the shared objects at
 * the top are spread and overridden rather than changed, since several routes hold the same one.
 */
import type { RouteRecordRaw } from 'vue-router'

const meta = { about: ['wifiSn'], example: { wifiSn: 'WFYD00041', sn: 'WFYD00041', adapterDeviceType: '2' } }
/**
 * `example` has to be spread as well: a spread is shallow, so a new `example` replaces the old one
 * whole, and wifiSn and sn would be lost.
 */
const g2 = { ...meta, example: { ...meta.example, adapterDeviceType: '1' } }

/**
 * For pages about one load, which need its deviceId beside the box. Routes of the second
 * generation keep this `about` but put in an `example` built from g2, so theirs has no loadType,
 * loadRatedPower or onLineStatus.
 */
const load = {
  about: ['deviceId', 'wifiSn'],
  example: { ...meta.example, deviceId: '1', loadType: '1', loadRatedPower: '2400', onLineStatus: '1' },
}

export default [
  {
    path: '/adapter-box/detail',
    name: 'AdapterBoxDetail',
    meta: g2,
    component: () => import('./BoxDetailG2.vue'),
  },
  {
    path: '/adapter-box/setting',
    name: 'AdapterBoxRemoteSetting',
    meta: g2,
    component: () => import('./BoxSettingsG2.vue'),
  },
  {
    path: '/adapter-box/basic',
    name: 'AdapterBoxBasicDetail',
    meta: g2,
    // The same component serves both generations here, as do LoadMode and AddLoad below, so a
    // change to one of them shows on two routes.
    component: () => import('./BoxBasic.vue'),
  },
  { path: '/adapter-box/g3/basic', name: 'AdapterBoxG3BasicDetail', meta, component: () => import('./BoxBasic.vue') },
  {
    path: '/adapter-box/running',
    name: 'AdapterBoxRunningState',
    meta: g2,
    component: () => import('./RunningState.vue'),
  },
  { path: '/adapter-box/g3/detail', name: 'AdapterBoxG3Detail', meta, component: () => import('./BoxDetailG3.vue') },
  {
    path: '/adapter-box/g3/setting',
    name: 'AdapterBoxG3RemoteSetting',
    meta,
    component: () => import('./BoxSettingsG3.vue'),
  },
  {
    path: '/adapter-box/load/detail',
    name: 'AdapterBoxHeatPumpDetail',
    meta: { ...load, example: { ...g2.example, deviceId: '1' } },
    // Without a load in the address, the first one is meant.
    beforeEnter: ({ query, name }) =>
      Boolean(query.deviceId) || { name, query: { ...query, deviceId: 1 }, replace: true },
    // The redirect in the guard above carries deviceId 1, so the guard lets it through the second
    // time and can't loop. The rest of the query is kept, and `replace` keeps the address without
    // a load out of the history.
    component: () => import('./LoadDetailG2.vue'),
  },
  {
    path: '/adapter-box/g3/load/detail',
    name: 'AdapterBoxG3HeatPumpDetail',
    meta: load,
    component: () => import('./LoadDetailG3.vue'),
  },
  {
    path: '/adapter-box/load/basic',
    name: 'AdapterBoxHeatPumpBasic',
    meta: { ...load, example: { ...g2.example, deviceId: '1' } },
    component: () => import('./LoadBasicG2.vue'),
  },
  {
    path: '/adapter-box/g3/load/basic',
    name: 'AdapterBoxG3HeatPumpBasic',
    meta: load,
    component: () => import('./LoadBasicG3.vue'),
  },
  {
    path: '/adapter-box/g3/load/realtime',
    name: 'AdapterBoxG3HeatPumpRealtime',
    meta: load,
    component: () => import('./LoadRealtime.vue'),
  },
  {
    path: '/adapter-box/load/mode',
    name: 'AdapterBoxLoadMode',
    meta: { ...load, example: { ...g2.example, deviceId: '1' } },
    component: () => import('./LoadMode.vue'),
  },
  {
    path: '/adapter-box/g3/load/mode',
    name: 'AdapterBoxG3LoadMode',
    meta: load,
    component: () => import('./LoadMode.vue'),
  },
  {
    path: '/adapter-box/load/add',
    name: 'AdapterBoxAddLoad',
    meta: { ...g2, example: { ...g2.example, addLoadId: '2' } },
    // The load doesn't exist on the box yet, so `about` stays at wifiSn alone and the sample has
    // an addLoadId in place of a deviceId.
    component: () => import('./AddLoad.vue'),
  },
  {
    path: '/adapter-box/g3/load/add',
    name: 'AdapterBoxG3AddLoad',
    meta: { ...meta, example: { ...meta.example, addLoadId: '3' } },
    component: () => import('./AddLoad.vue'),
  },
  {
    path: '/adapter-box/load/rules',
    name: 'AdapterBoxLoadRules',
    meta: { about: ['ask'] },
    component: () => import('./LoadRules.vue'),
  },
  {
    path: '/adapter-box/timing',
    name: 'AdapterBoxTiming',
    meta: g2,
    component: () => import('./BoxTiming.vue'),
  },
  {
    path: '/adapter-box/g3/load/timing',
    name: 'AdapterBoxG3LoadTiming',
    meta: {
      about: ['wifiSn', 'deviceId'],
      example: { ...meta.example, deviceId: '1', communicationMode: '4', loadDeviceType: '1', loadRatedPower: '2400' },
    },
    // This page gets the load's type as loadDeviceType, not as loadType like the other load pages,
    // and needs communicationMode to tell what a period can set.
    component: () => import('./LoadTiming.vue'),
  },
] satisfies RouteRecordRaw[]
