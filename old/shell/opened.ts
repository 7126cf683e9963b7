import type { RouteLocationNormalized, RouteRecordRaw } from 'vue-router'
import { local } from '../../base/storage.ts'

// The app stores which site or gateway it opens a page about. The pages that follow are about the same one, even if a
// second web view has stored another one meanwhile.

const kept = new Map<string, string>()

/** What the app had stored under `key` when it opened the first page of this area. */
export const opened = (key: string) => kept.get(key) ?? local(key)

/** The routes of an area whose pages share these storage keys. */
export function sharing(keys: string[], routes: RouteRecordRaw[]): RouteRecordRaw[] {
  function remember(_: unknown, { path }: RouteLocationNormalized) {
    if (!routes.some((route) => route.path === path)) for (const key of keys) kept.set(key, local(key))
  }
  return routes.map(
    (route) => ({ ...route, beforeEnter: [remember, route.beforeEnter ?? []].flat() }) as RouteRecordRaw,
  )
}
