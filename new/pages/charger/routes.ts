/*
 * Routes for a charger's pages, each loaded by a dynamic import on its first visit. They share
 * `meta`, except that the records page names only `deviceSn` and the gear page adds `types: [2]`.
 * Both reservation paths open the same component, so a change to it shows under either route name.
 */
import type { RouteRecordRaw } from 'vue-router'

const meta = { about: ['deviceSn', 'wifiSn'], category: 4 }

export default [
  {
    path: '/charger/detail',
    name: 'ChargerOverviewDetail',
    meta,
    component: () => import('./ChargerOverviewDetail.vue'),
  },
  {
    path: '/charger/basic',
    name: 'ChargerBasicDetail',
    meta,
    component: () => import('./ChargerBasicDetail.vue'),
  },
  {
    path: '/charger/records',
    name: 'ChargingRecords',
    meta: { about: ['deviceSn'], category: 4 },
    component: () => import('./ChargingRecords.vue'),
  },
  { path: '/charger/reservation', name: 'Reservation', meta, component: () => import('./Reservation.vue') },
  { path: '/charger/reservation/g1', name: 'Evsetg1', meta, component: () => import('./Reservation.vue') },
  { path: '/charger/boost', name: 'BoostSetting', meta, component: () => import('./BoostSetting.vue') },
  { path: '/charger/gear', name: 'Gear', meta: { ...meta, types: [2] }, component: () => import('./Gear.vue') },
] satisfies RouteRecordRaw[]
