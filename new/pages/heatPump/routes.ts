/*
 * Maps the paths of the heat pump to its pages, each loaded by a dynamic import when its route is
 * visited. The pages share one `meta`, which lists the parameters they are about along with
 * example values. The create and edit paths have no page and redirect by route name, so
 * `LoopSetting` and `MuteSetting` can't be renamed without them.
 */
import type { RouteRecordRaw } from 'vue-router'

/**
 * Has a value for each name in `about`, so a parameter added there belongs here too.
 */
const example = { deviceSn: 'HP0000011', wifiSn: 'WF0000011', sn: 'HP0000011' }
// Until its dongle was brought into a network, a pump has no `sn`.
const meta = { about: ['deviceSn', 'wifiSn', 'sn'], example }

export default [
  { path: '/heat-pump/detail', name: 'HeatPumpDetail', meta, component: () => import('./HeatPumpDetail.vue') },
  { path: '/heat-pump/basic', name: 'HeatPumpBasicDetail', meta, component: () => import('./HeatPumpBasicDetail.vue') },
  {
    path: '/heat-pump/realtime',
    name: 'HeatPumpRealtimeDetail',
    meta,
    component: () => import('./HeatPumpRealtimeDetail.vue'),
  },
  { path: '/heat-pump/loop', name: 'LoopSetting', meta, component: () => import('./LoopSetting.vue') },
  { path: '/heat-pump/timers', name: 'TimingSettings', meta, component: () => import('./TimingSettings.vue') },
  { path: '/heat-pump/holiday', name: 'VacationMode', meta, component: () => import('./VacationMode.vue') },
  { path: '/heat-pump/mute', name: 'MuteSetting', meta, component: () => import('./MuteSetting.vue') },
  // Periods are added and changed on the page that lists them.
  { path: '/heat-pump/loop/create', name: 'LoopSettingCreat', redirect: { name: 'LoopSetting' } },
  { path: '/heat-pump/loop/edit', name: 'LoopSettingEdit', redirect: { name: 'LoopSetting' } },
  { path: '/heat-pump/mute/edit', name: 'MuteSettingEdit', redirect: { name: 'MuteSetting' } },
  {
    path: '/heat-pump/parameters',
    name: 'HeatPumpParamMenu',
    meta,
    component: () => import('./HeatPumpParamMenu.vue'),
  },
  {
    path: '/heat-pump/parameters/group',
    name: 'heatPumpSettingPage',
    meta: { about: [...meta.about, 'queryCodes'], example: { ...example, queryCodes: '2' } },
    // The page of one group also needs `queryCodes`, so it gets a `meta` of its own and the shared
    // one stays unchanged; '2' is the first group in parameters.ts.
    component: () => import('./HeatPumpParamPage.vue'),
  },
] satisfies RouteRecordRaw[]
