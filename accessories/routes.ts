import type { RouteRecordRaw } from 'vue-router'
import { open, type AccessoryPage, type Front } from './accessory.ts'

const tables = import.meta.glob<AccessoryPage[]>('./*/pages.ts', { eager: true, import: 'default' })

/** The pages of all accessories, for a front end that opens them. One without a cloud has those on site. */
export const accessoryRoutes = (front: Front): RouteRecordRaw[] =>
  Object.entries(tables).flatMap(([file, pages]) =>
    pages
      .filter(({ local }) => local || front.cloud)
      .map((page) => ({
        path: page.path,
        component: () => import('./AccessoryPage.vue'),
        props: { page, front },
        beforeEnter: () => open(page, front, file.split('/')[1]!),
        meta: { types: page.of.types, category: page.of.category, local: page.local },
      })),
  )
