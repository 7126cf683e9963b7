/*
 * Maps the addresses of the meter pages to components that are loaded on demand.
 */
import type { RouteRecordRaw } from 'vue-router'

/**
 * Three routes share this one object, so a change for one applies to all three. The check result
 * and the placeholder go without it.
 */
const meta = { about: ['deviceSn', 'wifiSn'], example: { deviceSn: 'ME0000011', wifiSn: 'WF0000011' } }

export default [
  { path: '/meter/realtime', name: 'MeterRealtime', meta, component: () => import('./MeterRealtime.vue') },
  { path: '/meter/basic', name: 'MeterBasic', meta, component: () => import('./MeterBasic.vue') },
  { path: '/meter/setting', name: 'MeterSetting', meta, component: () => import('./MeterSetting.vue') },
  { path: '/meter/check-result', name: 'MeterCheckResult', component: () => import('./MeterCheckResult.vue') },
  { path: '/meter/placeholder', name: 'MeterPlaceholder', component: () => import('./MeterPlaceholder.vue') },
] satisfies RouteRecordRaw[]
