import type { RouteRecordRaw } from 'vue-router'

const device = ['sn', 'wifiSn']

export default [
  { path: '/site-live-data', name: 'SiteLiveData', component: () => import('./SiteLiveData.vue'), meta: { index: 1 } },
  {
    path: '/site-live-data/overview',
    name: 'SiteLiveDataOverview',
    component: () => import('./Overview.vue'),
    meta: { index: 2, about: device },
  },
  {
    path: '/site-live-data/chart',
    name: 'SiteLiveDataChart',
    component: () => import('./PointChart.vue'),
    meta: { index: 3, about: [...device, 'codes'] },
  },
  { path: '/energy-flow', name: 'EnergyFlow', component: () => import('./EnergyFlow.vue') },
] satisfies RouteRecordRaw[]
