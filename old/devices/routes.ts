/*
 * Pages for devices, each loaded when first opened. Two paths share the micro inverter component,
 * and the settings prop tells it which one was taken.
 */
import type { RouteRecordRaw } from 'vue-router'

/**
 * Both paths use this loader, so they can't drift apart.
 */
const micro = () => import('./MicroInverter.vue')
/** The device types that have these pages. */
const types = [28, 29]

export default [
  { path: '/addDevice', name: 'AddDevice', component: () => import('./AddDevice.vue') },
  {
    path: '/rsdDetail',
    name: 'RapidShutdown',
    component: () => import('./RapidShutdown.vue'),
    meta: { category: 6 },
  },
  { path: '/energyDetail', name: 'MicroInverterEnergy', component: micro, meta: { types } },
  {
    path: '/minInvSetting',
    name: 'MicroInverterSettings',
    component: micro,
    props: { settings: true },
    meta: { types },
  },
] satisfies RouteRecordRaw[]
