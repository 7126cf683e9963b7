/*
 * Registers the page for a site's prices and its introduction, both loaded on demand.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/eprice/main', name: 'EPMain', meta: { about: ['siteId'] }, component: () => import('./Prices.vue') },
  {
    path: '/eprice/introduce',
    name: 'EPIntroduce',
    meta: { about: [] },
    component: () => import('./Introduction.vue'),
  },
] satisfies RouteRecordRaw[]
