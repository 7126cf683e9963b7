import type { RouteRecordRaw } from 'vue-router'

const example = { deviceSn: 'XC0000041', wifiSn: 'WFXC00041', sn: 'XC0000041', id: 'XC0000041' }
const meta = { about: ['deviceSn', 'wifiSn'], example }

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
    meta: { about: ['deviceSn'], example },
    component: () => import('./ChargingRecords.vue'),
  },
  { path: '/charger/reservation', name: 'Reservation', meta, component: () => import('./Reservation.vue') },
  { path: '/charger/reservation/g1', name: 'Evsetg1', meta, component: () => import('./Reservation.vue') },
  { path: '/charger/boost', name: 'BoostSetting', meta, component: () => import('./BoostSetting.vue') },
  { path: '/charger/gear', name: 'Gear', meta, component: () => import('./Gear.vue') },
] satisfies RouteRecordRaw[]
