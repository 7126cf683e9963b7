/*
 * Tells the router which component belongs to which path. The three settings paths share one
 * component and differ in title and level; router.ts checks the level before it opens the device,
 * and pages without one open with no sections.
 */
import type { RouteRecordRaw } from 'vue-router'
import type { Level } from './visit.ts'

declare module 'vue-router' {
  interface RouteMeta {
    /** Whose settings a page of the micro inverters shows. */
    level?: Level
  }
}

const settings = (path: string, name: string, title: string, level: Level): RouteRecordRaw => ({
  path,
  name,
  component: () => import('./pages/Settings.vue'),
  props: { title },
  meta: { level },
})

/**
 * The catch-all may stand first, since vue-router ranks paths by how specific they are, not by
 * their order.
 */
export default [
  { path: '/:pathMatch(.*)*', redirect: '/Setting' },
  { path: '/Setting', name: 'Setting', component: () => import('./pages/Start.vue') },
  settings('/baseSetting', 'baseSetting', 'BasicSetting', 'base'),
  settings('/advancedSetting', 'advancedetting', 'AdvancedSetting', 'advanced'),
  settings('/superSetting', 'superSetting', 'SuperSetting', 'super'),
  { path: '/systemSet', name: 'systemSet', component: () => import('./pages/Languages.vue') },
  { path: '/selfTestResult', name: 'selfTestResult', component: () => import('./pages/SelfTestResult.vue') },
] satisfies RouteRecordRaw[]
