/*
 * Routes of the shell itself, with views loaded on demand and a catch-all for unknown paths.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/', redirect: '/localin' },
  { path: '/camera', name: 'ScanNumber', component: () => import('./ScanNumber.vue') },
  { path: '/:pathMatch(.*)*', name: 'NoPage', component: () => import('./NoPage.vue') },
] satisfies RouteRecordRaw[]
