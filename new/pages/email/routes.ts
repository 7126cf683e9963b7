/*
 * Adds two email pages, each loaded when first visited and about nothing in particular.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/email-alert',
    name: 'EmailAlertSetting',
    component: () => import('./HomeAlerts.vue'),
    // User types 3 and 4 count as installers.
    props: ({ query }) => ({ isInstaller: ['3', '4'].includes(String(query.userType)) }),
    meta: { about: [] },
  },
  {
    path: '/email-subscription',
    name: 'EmailSubscription',
    component: () => import('./EmailSubscription.vue'),
    meta: { about: [] },
  },
] satisfies RouteRecordRaw[]
