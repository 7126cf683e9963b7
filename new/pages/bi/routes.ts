/*
 * Routes of the box's four pages, each loaded when it is opened. One meta serves them all, so
 * links between them have to carry the same sn and wifiSn.
 */
import type { RouteRecordRaw } from 'vue-router'

const meta = { about: ['sn', 'wifiSn'], example: { sn: 'BI0000011', wifiSn: 'WF0000011' } }

export default [
  { path: '/bi/detail', name: 'BiDetail', meta, component: () => import('./BiDetail.vue') },
  { path: '/bi/realtime', name: 'BiRealtimeDetail', meta, component: () => import('./BiRealtimeDetail.vue') },
  { path: '/bi/basic', name: 'BiBasicDetail', meta, component: () => import('./BiBasicDetail.vue') },
  { path: '/bi/setting', name: 'BiSettingDetail', meta, component: () => import('./BiSettingDetail.vue') },
] satisfies RouteRecordRaw[]
