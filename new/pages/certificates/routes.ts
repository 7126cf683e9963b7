/*
 * Route of the certificates page, which names no parameters for its address.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/safety-certification',
    name: 'SafetyCertification',
    meta: { about: [] },
    component: () => import('./Certificates.vue'),
  },
] satisfies RouteRecordRaw[]
