/*
 * Adds the list of reports and the form for a new one, each loaded when visited.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/feedback/list', name: 'FeedbackList', meta: { about: [] }, component: () => import('./FeedbackList.vue') },
  { path: '/feedback/add', name: 'feedback-add', meta: { about: [] }, component: () => import('./FeedbackAdd.vue') },
] satisfies RouteRecordRaw[]
