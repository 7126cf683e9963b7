/*
 * Maps the addresses of the live data pages to components that are loaded on demand. Homes and
 * companies have parallel branches, in which `index` rises from the first page to the overview and
 * the chart.
 */
import type { RouteRecordRaw } from 'vue-router'

/**
 * Shared by the overviews and charts of both branches; the charts add `codes`, the points to draw.
 */
const device = ['sn', 'wifiSn']

/**
 * The values are text, as in an address: `useRounds` compares `liveSwitchStatus` with '3' and then
 * skips the calls that open live data.
 */
const commercial = { sn: 'PC0000001', wifiSn: 'WF0000001', siteId: '100000', liveSwitchStatus: '3', anyProxy: '1' }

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
    meta: { index: 3, about: [...device, 'codes'], example: { codes: 'pvPower' } },
  },
  {
    path: '/site-live-data-business',
    name: 'SiteLiveDataBusiness',
    component: () => import('./StationLiveData.vue'),
    meta: { index: 1, example: { stationId: '100000' } },
  },
  {
    path: '/site-live-data-business/overview',
    name: 'SiteLiveDataBusinessOverview',
    component: () => import('./StationOverview.vue'),
    meta: { index: 2, about: device, example: commercial },
  },
  {
    path: '/site-live-data-business/chart',
    name: 'SiteLiveDataBusinessChart',
    component: () => import('./StationChart.vue'),
    meta: { index: 3, about: [...device, 'codes'], example: { ...commercial, codes: 'pvPower' } },
  },
  { path: '/energy-flow', name: 'EnergyFlow', component: () => import('./FlowPage.vue') },
] satisfies RouteRecordRaw[]
