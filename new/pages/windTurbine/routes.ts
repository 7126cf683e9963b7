/*
 * Declares the lazily imported wind turbine page, which is about `sn` and `wifiSn`.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/wind-turbine',
    name: 'WindTurbine',
    meta: { about: ['sn', 'wifiSn'], example: { sn: 'HB0000011', wifiSn: 'WF0000011' } },
    component: () => import('./WindTurbine.vue'),
  },
] satisfies RouteRecordRaw[]
