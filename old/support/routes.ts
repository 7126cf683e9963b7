/*
 * Lists the routes of the support pages. Their components are imported on the first visit, except
 * for the blank one, which is defined inline and renders nothing.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/support', name: 'Support', component: () => import('./Support.vue') },
  { path: '/hotline', name: 'Hotline', component: () => import('./Hotline.vue') },
  { path: '/openapi', name: 'OpenApi', component: () => import('./OpenApi.vue') },
  { path: '/open-api-detail', name: 'OpenApiDetail', component: () => import('./OpenApiDetail.vue') },
  {
    path: '/pdf',
    name: 'PdfViewer',
    component: () => import('./PdfViewer.vue'),
    meta: { example: { url: '/documents/guide.pdf' } },
  },
  { path: '/blank', name: 'Blank', component: { render: () => null } },
] satisfies RouteRecordRaw[]
