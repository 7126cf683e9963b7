/*
 * Registers the service plan page, whose component is loaded on demand.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/service-plan', name: 'ServicePlan', meta: { about: [] }, component: () => import('./ServicePlan.vue') },
] satisfies RouteRecordRaw[]
