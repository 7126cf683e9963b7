import type { RouteRecordRaw } from 'vue-router'

const meta = { about: ['wifiSn'], example: { wifiSn: 'WFYD00041', sn: 'WFYD00041', adapterDeviceType: '2' } }
const first = { ...meta, example: { ...meta.example, adapterDeviceType: '1' } }

const load = {
  about: ['deviceId', 'wifiSn'],
  example: { ...meta.example, deviceId: '1', loadType: '1', loadRatedPower: '2400', onLineStatus: '1' },
}

export default [
  {
    path: '/adapter-box/detail',
    name: 'AdapterBoxDetail',
    meta: first,
    component: () => import('./FirstBoxDetail.vue'),
  },
  {
    path: '/adapter-box/setting',
    name: 'AdapterBoxRemoteSetting',
    meta: first,
    component: () => import('./FirstBoxSettings.vue'),
  },
  {
    path: '/adapter-box/basic',
    name: 'AdapterBoxBasicDetail',
    meta: first,
    component: () => import('./BoxBasic.vue'),
  },
  { path: '/adapter-box/g3/basic', name: 'AdapterBoxG3BasicDetail', meta, component: () => import('./BoxBasic.vue') },
  {
    path: '/adapter-box/running',
    name: 'AdapterBoxRunningState',
    meta: first,
    component: () => import('./RunningState.vue'),
  },
  { path: '/adapter-box/g3/detail', name: 'AdapterBoxG3Detail', meta, component: () => import('./BoxDetail.vue') },
  {
    path: '/adapter-box/g3/setting',
    name: 'AdapterBoxG3RemoteSetting',
    meta,
    component: () => import('./BoxSettings.vue'),
  },
  {
    path: '/adapter-box/load/detail',
    name: 'AdapterBoxHeatPumpDetail',
    meta: { ...load, example: { ...first.example, deviceId: '1' } },
    // Who names no load means the first.
    beforeEnter: ({ query, name }) =>
      Boolean(query.deviceId) || { name, query: { ...query, deviceId: 1 }, replace: true },
    component: () => import('./FirstLoadDetail.vue'),
  },
  {
    path: '/adapter-box/g3/load/detail',
    name: 'AdapterBoxG3HeatPumpDetail',
    meta: load,
    component: () => import('./LoadDetail.vue'),
  },
  {
    path: '/adapter-box/load/basic',
    name: 'AdapterBoxHeatPumpBasic',
    meta: { ...load, example: { ...first.example, deviceId: '1' } },
    component: () => import('./FirstLoadBasic.vue'),
  },
  {
    path: '/adapter-box/g3/load/basic',
    name: 'AdapterBoxG3HeatPumpBasic',
    meta: load,
    component: () => import('./LoadBasic.vue'),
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
    meta: { ...load, example: { ...first.example, deviceId: '1' } },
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
    meta: { ...first, example: { ...first.example, addLoadId: '2' } },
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
    meta: first,
    component: () => import('./BoxTiming.vue'),
  },
  {
    path: '/adapter-box/g3/load/timing',
    name: 'AdapterBoxG3LoadTiming',
    meta: {
      about: ['wifiSn', 'deviceId'],
      example: { ...meta.example, deviceId: '1', communicationMode: '4', loadDeviceType: '1', loadRatedPower: '2400' },
    },
    component: () => import('./LoadTiming.vue'),
  },
] satisfies RouteRecordRaw[]
