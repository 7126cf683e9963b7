import type { RouteRecordRaw } from 'vue-router'
import { lineOf } from '../shell/lines.ts'
import { begin } from '../shell/opening.ts'

const line = () => lineOf(localStorage.getItem('inverterType'))
export const hasWorkMode = () => !!line()?.workMode

/** The app opens this page by its path; it always speaks through the cloud. */
export default [
  {
    path: '/workmode',
    component: () => import('./WorkMode.vue'),
    beforeEnter() {
      const found = line()
      if (found?.workMode) begin(found, found.workMode, false)
    },
  },
] satisfies RouteRecordRaw[]
