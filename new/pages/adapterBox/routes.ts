import type { RouteRecordRaw } from 'vue-router'

const meta = { about: ['wifiSn'], example: { wifiSn: 'WFYD00041', sn: 'WFYD00041', adapterDeviceType: '2' } }

export default [
  {
    path: '/adapter-box/basic',
    name: 'AdapterBoxBasicDetail',
    meta: { about: ['wifiSn'], example: { ...meta.example, adapterDeviceType: '1' } },
    component: () => import('./BoxBasic.vue'),
  },
  { path: '/adapter-box/g3/basic', name: 'AdapterBoxG3BasicDetail', meta, component: () => import('./BoxBasic.vue') },
  {
    path: '/adapter-box/running',
    name: 'AdapterBoxRunningState',
    meta: { about: ['wifiSn'], example: { ...meta.example, adapterDeviceType: '1' } },
    component: () => import('./RunningState.vue'),
  },
  { path: '/adapter-box/g3/detail', name: 'AdapterBoxG3Detail', meta, component: () => import('./BoxDetail.vue') },
  {
    path: '/adapter-box/g3/setting',
    name: 'AdapterBoxG3RemoteSetting',
    meta,
    component: () => import('./BoxSettings.vue'),
  },
] satisfies RouteRecordRaw[]
