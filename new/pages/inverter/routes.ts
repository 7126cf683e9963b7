/*
 * Lists the inverter's three pages, each about one `sn` and each loaded by a dynamic import.
 */
import type { RouteRecordRaw } from 'vue-router'

/**
 * One object for all three routes, so an edit here changes them together.
 */
const meta = { about: ['sn'], category: 1 }

export default [
  { path: '/inverter/detail', name: 'InverterDetail', meta, component: () => import('./InverterDetail.vue') },
  {
    path: '/inverter/realtime',
    name: 'InverterRealtimeDetail',
    meta,
    component: () => import('./InverterRealtimeDetail.vue'),
  },
  { path: '/inverter/basic', name: 'InverterBasicDetail', meta, component: () => import('./InverterBasicDetail.vue') },
] satisfies RouteRecordRaw[]
