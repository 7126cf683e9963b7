import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/hc/tou/template-list',
    name: 'TouTemplateList',
    meta: { about: ['siteId'] },
    component: () => import('./TemplateList.vue'),
  },
  {
    path: '/hc/tou/create-template',
    name: 'CreateTemplate',
    meta: { about: ['touUserTemplateId'] },
    component: () => import('./TemplateEdit.vue'),
  },
  { path: '/hc/tou/time-page', name: 'TimePage', meta: { about: ['ask'] }, component: () => import('./TimePage.vue') },
] satisfies RouteRecordRaw[]
