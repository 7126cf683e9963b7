/*
 * Routes of the on-site battery pages, whose components are loaded when they are opened. They
 * share one meta, which the cluster page extends with its own parameter and an example.
 */
import type { RouteRecordRaw } from 'vue-router'

const meta = { index: 2, category: 3 }

export default [
  {
    path: '/locals/device-detail/battery/overview',
    name: 'LocalsBatteryDetailOverview',
    meta,
    component: () => import('./BatteryOverview.vue'),
  },
  {
    path: '/locals/device-detail/battery/cluster',
    name: 'LocalsBatteryDetailCluster',
    meta: { ...meta, about: ['cluster'], example: { totalBatNum: '3' } },
    component: () => import('./BatteryCluster.vue'),
  },
  { path: '/locals/device-update', name: 'LocalsDeviceUpdate', meta, component: () => import('./FirmwareFile.vue') },
] satisfies RouteRecordRaw[]
