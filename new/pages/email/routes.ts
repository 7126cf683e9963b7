import type { RouteRecordRaw } from 'vue-router'

export default [
  {
    path: '/email-alert',
    name: 'EmailAlertSetting',
    component: () => import('./EmailAlertSetting.vue'),
    props: ({ query }) => ({ isInstaller: ['3', '4'].includes(String(query.userType)) }),
    meta: { about: [] },
  },
] satisfies RouteRecordRaw[]
