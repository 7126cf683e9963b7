/*
 * Lists the routes of the intelligent centre, the smart schedule and the energy analysis. Each
 * component is imported by a function, so its code is fetched only when the route is first needed.
 * The `meta` of a route names what its page is about, either through one of the shared objects or
 * with an empty list.
 */
import type { RouteRecordRaw } from 'vue-router'

/**
 * Several routes share this object, so it must not be changed through one of them. A route that
 * needs more spreads it into an object of its own.
 */
const site = { about: ['siteId'] }
const hub = { about: ['siteId', 'wifiSn'] }
/**
 * Both introductions load the same component, and only the `product` prop tells them apart.
 */
const introduction = () => import('./ProductIntroduction.vue')

export default [
  { path: '/intelligent-centre', name: 'IntelligentCentre', meta: site, component: () => import('./Centre.vue') },
  {
    path: '/intelligent-centre/device-support',
    name: 'DeviceSupport',
    meta: { about: [] },
    component: () => import('./DeviceSupport.vue'),
  },
  {
    path: '/introduction/tolmar',
    name: 'TolmarIntroduction',
    meta: { about: [] },
    props: { product: 'Tolmar' },
    component: introduction,
  },
  {
    path: '/introduction/drusk',
    name: 'DruskIntroduction',
    meta: { about: [] },
    props: { product: 'Drusk' },
    component: introduction,
  },
  {
    path: '/smart-schedule/confirm',
    name: 'IntelligentConfirmBeforeOpen',
    meta: hub,
    component: () => import('./BeforeOpen.vue'),
  },
  {
    path: '/smart-schedule/home',
    name: 'SmartScheduleHome',
    meta: { ...hub, example: { wifiSn: 'KO0000011' } },
    // The `meta` above keeps the `about` of `hub` and adds an example `wifiSn`, without touching
    // the other hub routes.
    component: () => import('./Home.vue'),
  },
  {
    path: '/smart-schedule/setting',
    name: 'SmartScheduleSetting',
    meta: hub,
    component: () => import('./Setting.vue'),
  },
  {
    path: '/smart-schedule/monthly-report',
    name: 'MonthlyReport',
    meta: site,
    component: () => import('./MonthlyReport.vue'),
  },
  {
    path: '/energy-analysis',
    name: 'EnergyAnalysis',
    meta: { ...site, example: { smartScheduleModeStatus: '1' } },
    component: () => import('./EnergyAnalysis.vue'),
  },
] satisfies RouteRecordRaw[]
