import { createRouter, createWebHashHistory, stringifyQuery, type RouteRecordRaw } from 'vue-router'
import { coming, toast } from '../../base/toast.ts'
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

/** The routes of each area. At the start only those of the first page's area are loaded, the others soon after. */
const areas = import.meta.glob<RouteRecordRaw[]>('/new/**/routes.ts', { import: 'default' })

/** For a path without a route: loads the routes of all areas and tries again. If none has it, the page says so. */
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
/** Loads the routes of all areas. If that fails, the next call tries again. */
export function addAll() {
  if (!all) {
    all = Promise.all(Object.keys(areas).map(add))
    all.catch(() => (all = undefined))
  }
  return all
}

/**
 * Loads the routes of the first page, whose area the start page has named. When the web view was opened anew with a
 * history, the user may go back into any area: that takes them all.
 */
export const addWanted = () => (globalThis.area && !history.state?.back ? add(globalThis.area) : addAll())

// A page can be opened by its name before the routes of its area are there.
for (const way of ['push', 'replace'] as const) {
  const go = router[way]
  router[way] = async (to) => {
    if (typeof to === 'object' && 'name' in to && to.name && !router.hasRoute(to.name))
      try {
        await coming(addAll())
      } catch {
        return toast(t('apiErrorMessages'), 'error')
      }
    return go(to)
  }
}
