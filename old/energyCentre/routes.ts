import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/eccDetail', name: 'EccDetail', component: () => import('./GatewayDetail.vue') },
  { path: '/eccSetList', name: 'EccSettings', component: () => import('./GatewaySettings.vue') },
  { path: '/eccControl', name: 'EccRestart', component: () => import('./GatewayRestart.vue') },
] satisfies RouteRecordRaw[]
