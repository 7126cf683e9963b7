import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/addtemplate', name: 'AddTemplate', component: () => import('./Template.vue') },
] satisfies RouteRecordRaw[]
