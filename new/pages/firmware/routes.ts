/*
 * Adds the five firmware pages, each loaded when first visited. Four share one `meta`, so a change
 * to it reaches them all.
 */
import type { RouteRecordRaw } from 'vue-router'

const about = ['sn', 'wsn']
/**
 * All values are texts, as they are in an address.
 */
const example = { sn: 'HB0000011', wsn: 'WF0000011', moduleType: '1', deviceType: '33', upgradeStatus: '0', from: '1' }
const meta = { about, example }

export default [
  { path: '/firmware/versions', name: 'FirmwareUpgrade', meta, component: () => import('./FirmwareUpgrade.vue') },
  { path: '/firmware/pack', name: 'UpgradePack', meta, component: () => import('./UpgradePack.vue') },
  { path: '/firmware/history', name: 'UpgradeHistory', meta, component: () => import('./UpgradeHistory.vue') },
  {
    path: '/firmware/task',
    name: 'TaskDetail',
    meta: { about: ['id', 'wsn'], example: { ...example, id: '1' } },
    // This page is about one task, so `id` takes the place of `sn`.
    component: () => import('./TaskDetail.vue'),
  },
  { path: '/firmware/detail', name: 'UpgradeDetail', meta, component: () => import('./UpgradeDetail.vue') },
] satisfies RouteRecordRaw[]
