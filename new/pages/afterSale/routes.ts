/*
 * Declares the list of applications and two form routes. Both form routes load the same component,
 * so the form can tell them apart only by the route or its query.
 */
import type { RouteRecordRaw } from 'vue-router'

/**
 * Stays a function, so the form's code is fetched on demand.
 */
const form = () => import('./RmaApplication.vue')
const about = ['id', 'isEditing', 'ticketId']

export default [
  { path: '/after-sale-apply/list', name: 'RmaList', meta: { about: [] }, component: () => import('./RmaList.vue') },
  {
    path: '/after-sale-apply/create',
    name: 'AfterSaleCreate',
    meta: { index: 1, about, example: { id: '2', rmaType: '2', isEditing: 'false' } },
    component: form,
  },
  {
    path: '/after-sale-apply/createApply',
    name: 'AfterSaleCreateApply',
    meta: { index: 2, about, example: { id: '2', rmaType: '2', isEditing: 'true', isReApply: 'true' } },
    component: form,
  },
] satisfies RouteRecordRaw[]
