/*
 * Route for the dongle's detail page, loaded on its first visit.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/dongle/detail',
    name: 'DongleDetail',
    meta: { about: ['wifiSn', 'sn'] },
    component: () => import('./DongleDetail.vue'),
  },
] satisfies RouteRecordRaw[]
