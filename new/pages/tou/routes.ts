/*
 * Lists the routes under `/hc/tou`: strategies, templates, device control and the pages for a day.
 * Each loads its component on demand and says in `meta.about` which parameters it is about.
 * `meta.index` runs from 1 for the lists to 4 for the two pages about `ask`, and some routes add
 * an `example` of their parameters.
 */
import type { RouteRecordRaw } from 'vue-router'

const night = { startTime: '00:00', endTime: '05:00', runStatus: 161, chargePower: 3000 }
/**
 * Only 00:00 to 05:00 is set, so the rest of this day has no period. The `TimeLine` example
 * carries it as JSON text, because its `data` parameter is a string there.
 */
const day = { startDate: '01/01', endDate: '12/31', timePeriods: [night] }

export default [
  {
    path: '/hc/tou/tou-list',
    name: 'TouList',
    meta: { about: ['siteId'], index: 1 },
    component: () => import('./StrategyList.vue'),
  },
  {
    path: '/hc/tou/tou-detail',
    name: 'TouDetail',
    meta: { about: ['touStrategyId'], index: 2, example: { touStrategyId: '1' } },
    component: () => import('./StrategyDetail.vue'),
  },
  {
    path: '/hc/tou/create-tou',
    name: 'CreateTou',
    meta: { about: ['siteId', 'touStrategyId'], index: 3 },
    component: () => import('./StrategyEdit.vue'),
  },
  {
    path: '/hc/tou/control-device',
    name: 'ControlDevice',
    meta: { about: ['ask'], index: 4 },
    component: () => import('./ControlDevice.vue'),
  },
  {
    path: '/hc/tou/template-list',
    name: 'TouTemplateList',
    meta: { about: ['siteId'], index: 1 },
    component: () => import('./TemplateList.vue'),
  },
  {
    path: '/hc/tou/template-detail',
    name: 'TemplateDetail',
    meta: { about: ['touUserTemplateId'], index: 2, example: { touUserTemplateId: '1' } },
    component: () => import('./TemplateDetail.vue'),
  },
  {
    path: '/hc/tou/create-template',
    name: 'CreateTemplate',
    meta: { about: ['touUserTemplateId'], index: 3 },
    component: () => import('./TemplateEdit.vue'),
  },
  {
    path: '/hc/tou/time-line',
    name: 'TimeLine',
    meta: { about: ['data'], index: 3, example: { data: JSON.stringify(day) } },
    component: () => import('./DayView.vue'),
  },
  {
    path: '/hc/tou/time-page',
    name: 'TimePage',
    meta: { about: ['ask'], index: 4 },
    component: () => import('./DayEdit.vue'),
  },
] satisfies RouteRecordRaw[]
