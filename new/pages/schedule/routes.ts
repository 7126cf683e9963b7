import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/smart-schedule/confirm',
    name: 'IntelligentConfirmBeforeOpen',
    meta: { about: ['siteId', 'wifiSn'] },
    component: () => import('./BeforeOpen.vue'),
  },
  {
    path: '/smart-schedule/setting',
    name: 'SmartScheduleSetting',
    meta: { about: ['siteId', 'wifiSn'] },
    component: () => import('./Setting.vue'),
  },
] satisfies RouteRecordRaw[]
