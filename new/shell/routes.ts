/*
 * Two pages of the shell, each loaded when its path is first opened.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/codescan-result', name: 'codescanResult', component: () => import('./CodescanResult.vue') },
  { path: '/blank', name: 'Blank', component: () => import('./Blank.vue') },
] satisfies RouteRecordRaw[]
