/*
 * Declares the battery pages, from the whole view down to a single part, each component fetched on
 * demand.
 */
import type { RouteRecordRaw } from 'vue-router'

const system = { deviceSn: 'BM0000011' }
/**
 * Shared by the overview and basic pages, which are both about a unit or pack. The example has no
 * packSn, so it stands for a unit.
 */
const meta = {
  about: ['packSn', 'bmuSn', 'deviceSn'],
  example: { ...system, bmuSn: 'BM0000011', name: 'Cluster unit 1' },
}

export default [
  {
    path: '/battery/view',
    name: 'BatViewDetail',
    meta: { about: ['siteId', 'deviceSn'] },
    component: () => import('./BatteryView.vue'),
  },
  {
    path: '/battery/system',
    name: 'BatSystemDetail',
    meta: { about: ['deviceSn'], example: system },
    component: () => import('./BatterySystem.vue'),
  },
  { path: '/battery/overview', name: 'BatOverviewDetail', meta, component: () => import('./BatteryPart.vue') },
  { path: '/battery/basic', name: 'BatBasicDetail', meta, component: () => import('./BatteryBasic.vue') },
] satisfies RouteRecordRaw[]
