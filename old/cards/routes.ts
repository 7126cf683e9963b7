/*
 * Two pages for charge cards, each loaded when its path is first opened.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/chargeCards', name: 'ChargeCards', component: () => import('./ChargeCards.vue') },
  { path: '/addChargeCard', name: 'AddChargeCard', component: () => import('./AddChargeCard.vue') },
] satisfies RouteRecordRaw[]
