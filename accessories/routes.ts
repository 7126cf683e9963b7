import type { RouteRecordRaw } from 'vue-router'
import { bringOwnWords, open, type AccessoryMenu, type AccessoryPage, type Front } from './accessory.ts'

const tables = import.meta.glob<AccessoryPage[]>('./*/pages.ts', { eager: true, import: 'default' })
const menus = import.meta.glob<AccessoryMenu[]>('./*/menus.ts', { eager: true, import: 'default' })

/** Each with the folder that it stands in. */
const allOf = <T>(files: Record<string, T[]>) =>
  Object.entries(files).flatMap(([file, pages]) => pages.map((page) => [page, file.split('/')[1]!] as const))

const about = ({ path, local, of }: AccessoryPage | AccessoryMenu) => ({
  path,
  meta: { types: of.types, category: of.category, local },
})

/** The pages of all accessories. A front end without a cloud gets only those on the device's own Wi-Fi. */
export const accessoryRoutes = (front: Front): RouteRecordRaw[] =>
  [
    ...allOf(menus).map(([menu, folder]) => ({
      ...about(menu),
      component: () => import('./AccessoryMenu.vue'),
      props: { menu, front },
      beforeEnter: () => bringOwnWords(folder),
    })),
    ...allOf(tables).map(([page, folder]) => ({
      ...about(page),
      component: () => import('./AccessoryPage.vue'),
      props: { page, front },
      beforeEnter: () => open(page, front, folder),
    })),
  ].filter(({ meta }) => meta.local || front.cloud)
