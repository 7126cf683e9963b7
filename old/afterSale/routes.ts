/*
 * The old feedback path leads to the support page; the two lists load when first opened.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/feedback', redirect: '/support' },
  { path: '/feedbackhistory', name: 'FeedbackHistory', component: () => import('./FeedbackHistory.vue') },
  { path: '/warranties', name: 'Warranties', component: () => import('./Warranties.vue') },
] satisfies RouteRecordRaw[]
