import { createRouter, createWebHashHistory, type RouteRecordRaw } from 'vue-router'
import own from './routes.ts'

const areas = import.meta.glob<RouteRecordRaw[]>(['../*/routes.ts', '!./routes.ts'], { import: 'default', eager: true })

export const router = createRouter({
  history: createWebHashHistory(),
  routes: Object.values(areas).flat().concat(own),
  scrollBehavior: () => ({ top: 0 }),
})
