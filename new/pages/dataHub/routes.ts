/*
 * Routes for a data hub's two pages. Both share one `meta`, so changing its `about` or `example`
 * affects them together.
 */
import type { RouteRecordRaw } from 'vue-router'

const meta = {
  about: ['wifiSn', 'siteId', 'deviceSn', 'id'],
  example: { wifiSn: 'DH0000011', siteId: '100001', deviceSn: 'DH0000011', id: 'DH0000011' },
}

export default [
  { path: '/data-hub', name: 'DataHub', meta, component: () => import('./DataHub.vue') },
  { path: '/data-hub/basic', name: 'KolvaneBasicDetail', meta, component: () => import('./KolvaneBasicDetail.vue') },
] satisfies RouteRecordRaw[]
