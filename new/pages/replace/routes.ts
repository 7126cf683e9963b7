/*
 * Registers the pages for replacing a device, from the choice through the result to the list and
 * the details of tasks. Their components load on demand, and `about` names the values that each
 * page depends on.
 */
import type { RouteRecordRaw } from 'vue-router'

const about = ['sn', 'category', 'wifiSn', 'appScanSn']
/**
 * The base for each route's example; the result and the single task spread it and add values of
 * their own.
 */
const example = { category: '1', from: '1' }

export default [
  {
    path: '/replace/detail',
    name: 'DeviceReplaceDetail',
    meta: { about, example },
    component: () => import('./DeviceReplaceDetail.vue'),
  },
  {
    path: '/replace/result',
    name: 'DeviceReplaceResult',
    meta: { about: ['resultStatus', 'category'], example: { ...example, resultStatus: '1' } },
    component: () => import('./DeviceReplaceResult.vue'),
  },
  {
    path: '/replace/tasks',
    name: 'InstanceTaskList',
    meta: { about: ['category', 'siteId'], example },
    component: () => import('./InstanceTaskList.vue'),
  },
  {
    path: '/replace/task',
    name: 'InstanceTaskDetail',
    meta: {
      about: ['taskId', 'toDeviceSn', 'category'],
      example: { ...example, taskId: '1', toDeviceSn: 'HB0000012' },
    },
    component: () => import('./InstanceTaskDetail.vue'),
  },
] satisfies RouteRecordRaw[]
