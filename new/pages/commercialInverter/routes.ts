/*
 * Routes for the settings of device type 104: a page to unlock them, a menu, and two pages of
 * settings. Those two load the same component and differ only in the `level` prop, whose values
 * are the keys `base` and `advanced` of a template in templates.ts.
 */
import type { RouteRecordRaw } from 'vue-router'

const meta = (pageName: string) => ({ index: 2, pageName, types: [104], category: 1 })

export default [
  {
    path: '/locals/ci-setting/query',
    name: 'LocalCiSettingQuery',
    meta: meta('工商储本地-输入密码'),
    component: () => import('./UnlockSettings.vue'),
  },
  {
    path: '/locals/ci-setting/detail',
    name: 'LocalCiSettingDetail',
    meta: meta('工商储本地-详情页面'),
    component: () => import('./SettingsMenu.vue'),
  },
  {
    path: '/locals/ci-setting/user-setting',
    name: 'LocalCiSettingUserSetting',
    meta: meta('工商储本地-用户设置页面'),
    component: () => import('./CommercialSettings.vue'),
    props: { level: 'base' },
  },
  {
    path: '/locals/ci-setting/advanced-setting',
    name: 'LocalCiSettingAdvancedSetting',
    meta: meta('工商储本地-高级设置页面'),
    component: () => import('./CommercialSettings.vue'),
    props: { level: 'advanced' },
  },
] satisfies RouteRecordRaw[]
