/*
 * Adds the `/flexible-exports` page, loaded when visited, about one site.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/flexible-exports',
    name: 'FlexibleExports',
    meta: { about: ['siteId'] },
    component: () => import('./FlexibleExports.vue'),
  },
] satisfies RouteRecordRaw[]
