/*
 * Adds the `/earnings` page, loaded when first visited and about one site.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/earnings',
    name: 'Earnings',
    meta: { about: ['siteId'], example: { smartScheduleModeStatus: '1', currencySymbol: '€' } },
    component: () => import('./Earnings.vue'),
  },
] satisfies RouteRecordRaw[]
