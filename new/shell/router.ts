import { createRouter, createWebHashHistory, type RouteRecordRaw } from 'vue-router'
import BaseLayout from './BaseLayout.vue'
import { guard } from './guards.ts'

declare module 'vue-router' {
  interface RouteMeta {
    /** Name in the usage statistics. */
    pageName?: string
    /** Pages slide in from the right when theirs is higher, from the left when it is lower. */
    index?: number
    /** Parameters that make it a page of its own: the device or site that it shows. */
    about?: string[]
    /** What the page is opened with in the simulated phone and by the tour. */
    example?: Record<string, string>
  }
}

/** Each area brings the routes of its pages. */
const areas = import.meta.glob<RouteRecordRaw[]>(['./routes.ts', '../pages/*/routes.ts'], {
  eager: true,
  import: 'default',
})
const pages = Object.values(areas).flat()
/** An address that nobody knows has a way out, too. */
const unknown = { path: '/:unknown(.*)', component: () => import('./Coming.vue') }

export const router = createRouter({
  history: createWebHashHistory(),
  routes: [{ path: '/', name: 'App', component: BaseLayout, children: [...pages, unknown] }],
})
guard(router)

/** Names without a page yet come with the first of them that is opened: they would hold up the start. */
for (const way of ['push', 'replace'] as const) {
  const go = router[way]
  router[way] = async (to) => {
    if (typeof to === 'object' && 'name' in to && to.name && !router.hasRoute(to.name)) {
      const { stillToCome } = await import('./coming.ts')
      for (const route of stillToCome(pages)) router.addRoute('App', route)
    }
    return go(to)
  }
}
