/*
 * Two routes for pages about a site, which share one `meta` and load their components on demand.
 */
import type { RouteRecordRaw } from 'vue-router'

const meta = { about: ['siteId'] }

export default [
  { path: '/site-battery', name: 'SiteBattery', meta, component: () => import('./SiteBattery.vue') },
  { path: '/site-environment', name: 'SiteEnvironment', meta, component: () => import('./SiteEnvironment.vue') },
] satisfies RouteRecordRaw[]
