/*
 * Lists the pages around output control for vue-router. Each component stands behind a dynamic
 * import, so its code is fetched when somebody first opens the route and not with the list itself.
 */
import type { RouteRecordRaw } from 'vue-router'

/**
 * Gives each page under /locals/output-control the same index, types and category, with only the
 * page name of its own; /out-grid goes without them.
 */
const meta = (pageName: string) => ({ index: 2, pageName, types: [38], category: 1 })

export default [
  {
    path: '/locals/output-control/overview',
    name: 'LocalsOutputControlDetail',
    meta: meta('本地-出力控制首页'),
    component: () => import('./OutputMenu.vue'),
  },
  {
    path: '/locals/output-control/setting',
    name: 'LocalsOutputControlSetting',
    meta: meta('本地-出力控制-出力制御设置'),
    component: () => import('./OutputSettings.vue'),
  },
  {
    path: '/locals/output-control/time-setting',
    name: 'LocalsOutputControlTimeSetting',
    meta: meta('本地-出力控制-时间设置'),
    component: () => import('./TimeSettings.vue'),
  },
  {
    path: '/locals/output-control/test-mode',
    name: 'LocalsOutputControlTestSetting',
    meta: meta('本地-出力控制-测试模式'),
    component: () => import('./TestMode.vue'),
  },
  {
    path: '/locals/output-control/plan',
    name: 'LocalsOutputControlPlan',
    meta: meta('本地-出力控制-出力制御计划表'),
    component: () => import('./OutputPlan.vue'),
  },
  { path: '/out-grid', name: 'OutGrid', component: () => import('./OutGrid.vue') },
] satisfies RouteRecordRaw[]
