import { createRouter, createWebHashHistory, stringifyQuery, type RouteRecordRaw } from 'vue-router'
import { toast } from '../../base/toast.ts'
import { t } from '../../base/words.ts'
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

/** Each area brings the routes of its pages. The wanted page waits for its own area alone. */
const areas = import.meta.glob<RouteRecordRaw[]>('/new/**/routes.ts', { import: 'default' })

/** An address that isn't known yet brings all others; one that nobody knows has a way out, too. */
const elsewhere: RouteRecordRaw = {
  path: '/:elsewhere(.*)',
  component: () => import('./Coming.vue'),
  async beforeEnter({ path, fullPath }) {
    await addAll()
    return router.resolve(path).matched.some((route) => route.path === elsewhere.path) || fullPath
  },
}

export const router = createRouter({
  history: createWebHashHistory(),
  // Here a question mark begins further parameters, also within a text.
  stringifyQuery: (query) => stringifyQuery(query).replace(/\?/g, '%3F'),
  routes: [{ path: '/', name: 'App', component: BaseLayout, children: [elsewhere] }],
})
guard(router)

async function add(file: string) {
  for (const route of await areas[file]!()) if (!router.hasRoute(route.name ?? '')) router.addRoute('App', route)
}

let all: Promise<unknown> | undefined
export const addAll = () =>
  (all ??= Promise.all(Object.keys(areas).map(add)).catch((error) => ((all = undefined), Promise.reject(error))))

/** The start page names the area. Opened anew on the way, the app may be led back into any other. */
export const addWanted = () => (globalThis.area && !history.state?.back ? add(globalThis.area) : addAll())

for (const way of ['push', 'replace'] as const) {
  const go = router[way]
  router[way] = async (to) => {
    if (typeof to === 'object' && 'name' in to && to.name && !router.hasRoute(to.name))
      try {
        await addAll()
      } catch {
        return toast(t('apiErrorMessages'), 'error')
      }
    return go(to)
  }
}
