/*
 * Declares two lazily imported warranty routes: a list that names no parameters, and an edit page
 * whose device is given by `sn`, `deviceType` and `businessType`.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/warranty/list',
    name: 'WarrantyList',
    meta: { index: 1, about: [] },
    component: () => import('./WarrantyList.vue'),
  },
  {
    path: '/warranty/edit',
    name: 'WarrantyEdit',
    meta: {
      index: 2,
      about: ['sn', 'deviceType', 'businessType'],
      example: { businessType: '1', deviceType: '1', sn: 'HB0000011' },
    },
    component: () => import('./WarrantyEdit.vue'),
  },
] satisfies RouteRecordRaw[]
