/*
 * Declares the alarm list, search and detail pages and the wiring diagram, each fetched on demand.
 * List and search are about a station, the detail page about one alarm id, and the diagram about a
 * device's registerNo and sn.
 */
import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/alarm/list',
    name: 'AlarmList',
    component: () => import('./AlarmList.vue'),
    meta: { index: 1, about: ['stationId'] },
  },
  {
    path: '/alarm/search',
    name: 'AlarmSearch',
    component: () => import('./AlarmSearch.vue'),
    meta: { index: 2, about: ['stationId'] },
  },
  {
    path: '/alarm/detail',
    name: 'AlarmDetail',
    component: () => import('./AlarmDetail.vue'),
    meta: { index: 3, about: ['id'] },
  },
  {
    path: '/wiring-diagram',
    name: 'WiringDiagram',
    component: () => import('./topology/WiringDiagram.vue'),
    meta: { index: 1, about: ['registerNo', 'sn'], example: { registerNo: 'WF0000001' } },
  },
] satisfies RouteRecordRaw[]
