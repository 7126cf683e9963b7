/*
 * Route for the daylight time page, which is identified by `deviceSn` and `wifiSn`.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/daylight-time',
    name: 'DaylightTime',
    meta: { about: ['deviceSn', 'wifiSn'], example: { deviceSn: 'HB0000011', wifiSn: 'WF0000011' } },
    component: () => import('./DaylightTime.vue'),
  },
] satisfies RouteRecordRaw[]
