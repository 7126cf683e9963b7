/*
 * Maps the addresses of the message list and of a single message to components that are loaded on
 * demand.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/message/list',
    name: 'MessageList',
    meta: { index: 1, about: [] },
    component: () => import('./MessageList.vue'),
  },
  {
    path: '/message/detail',
    name: 'message-detail',
    meta: { index: 2, about: [] },
    component: () => import('./MessageDetail.vue'),
  },
] satisfies RouteRecordRaw[]
