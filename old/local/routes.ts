import type { RouteRecordRaw } from 'vue-router'

const tabs = () => import('./LocalTabs.vue')

/** The simulated phone opens these with a charger. */
const charger = { category: 4 }
/** Types that these pages are for: the simulated phone opens them with such a device. */
const micro = { types: [28, 29] }

export default [
  { path: '/localin', name: 'LocalLogin', component: () => import('./LocalLogin.vue') },
  {
    path: '/local',
    component: tabs,
    redirect: '/localin',
    children: [
      { path: 'localflow', name: 'LocalHome', component: () => import('./LocalHome.vue') },
      { path: 'alarm', name: 'LocalAlarms', component: () => import('./InverterAlarms.vue') },
      { path: 'data', name: 'LocalData', component: () => import('./LocalData.vue') },
      { path: 'dongleview', name: 'LocalDongle', component: () => import('./LocalDongle.vue') },
      { path: 'miniInvHome', name: 'LocalMicroHome', component: () => import('./MicroHome.vue'), meta: micro },
      { path: 'miniInvAlarm', name: 'LocalMicroAlarms', component: () => import('./MicroAlarms.vue'), meta: micro },
      { path: 'miniInvData', name: 'LocalMicroData', component: () => import('./MicroData.vue'), meta: micro },
    ],
  },
  { path: '/historyalarm', name: 'LocalAlarmHistory', component: () => import('./AlarmHistory.vue') },
  { path: '/device-self-check-detail', name: 'DeviceSelfCheck', component: () => import('./DeviceSelfCheck.vue') },
  { path: '/evChargeDetail', name: 'ChargerInCloud', component: () => import('./ChargerInCloud.vue') },
  {
    path: '/evlocal',
    component: tabs,
    redirect: '/localin',
    children: [
      {
        path: 'localflow',
        name: 'ChargerHome',
        component: () => import('./ChargerHome.vue'),
        beforeEnter: () => import('./charger.ts').then(({ enterCharger }) => enterCharger()),
        meta: charger,
      },
      { path: 'alarm', name: 'LocalChargerAlarms', component: () => import('./ChargerAlarms.vue'), meta: charger },
      { path: 'data', name: 'ChargerData', component: () => import('./ChargerData.vue'), meta: charger },
      {
        path: 'dongleview',
        name: 'ChargerDongle',
        component: () => import('./LocalDongle.vue'),
        props: { charger: true },
        meta: charger,
      },
    ],
  },
] satisfies RouteRecordRaw[]
