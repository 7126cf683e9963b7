/*
 * One page, loaded when its path is first opened.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/bluetooth', name: 'Bluetooth', component: () => import('./Bluetooth.vue') },
] satisfies RouteRecordRaw[]
