import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/main/home', name: 'HomePage', component: () => import('./Home.vue') },
  { path: '/Helps', name: 'Help', component: () => import('./Help.vue') },
] satisfies RouteRecordRaw[]
