import type { RouteRecordRaw } from 'vue-router'
import { askStandards } from './gridStandards.ts'
import { granted, levelOf } from './access.ts'
import { aliasOf, entryOf, hubPath, lines, pathOf, startOf, type Line, type PageWord, type Word } from './lines.ts'
import { begin } from './opening.ts'
import { plannedPaths } from './planned.ts'

const notBuilt = { component: () => import('../pages/NotBuilt.vue'), meta: { planned: true } }

/** A page above the basic level opens only where a hub has granted it, and else leads there without reading. */
const enterPage = (line: Line, word: PageWord, local: boolean) => () => {
  const level = levelOf(word)
  if (level > 1 && granted() < level) return 'set' in line.pages ? startOf(line, local) : hubPath(local)
  if (level === 2 && !local) void askStandards(line.types[0]!)
  begin(line, line.pages[word]!.rows, local, `${word}PT` in line.pages)
}

function routesOf(line: Line): RouteRecordRaw[] {
  const words = Object.keys(line.pages) as Word[]
  if ('set' in line.pages) words.push('setlist')
  return words.flatMap((word) => {
    const route = (path: string, local: boolean): RouteRecordRaw => {
      const props = { line, word, local }
      if (word === 'setlist' && line.pages.set) return { path, props, component: () => import('../pages/LineMenu.vue') }
      if (word === 'setlist' || !line.pages[word]) return { path, props, ...notBuilt }
      const component = word === 'set' ? () => import('../pages/LineHub.vue') : () => import('../pages/Parameters.vue')
      return { path, props, component, beforeEnter: enterPage(line, word, local) }
    }
    return [
      route(pathOf(line, word, false), false),
      route(pathOf(line, word, true), true),
      ...(line.gerrowin ? [route(aliasOf(line, word), false)] : []),
    ]
  })
}

/** Where a session reaches its device decides how older pages in the same storage write. */
const enter = (local: boolean) => () => {
  localStorage.setItem('isRemote', local ? '0' : '1')
  return entryOf(localStorage.getItem('inverterType'), local)
}

export default [
  { path: '/', component: () => import('../pages/Start.vue') },
  { path: '/inverter', redirect: enter(false) },
  { path: '/bdinverter', redirect: enter(true) },
  { path: hubPath(false), component: () => import('../pages/DeviceHub.vue'), props: { local: false } },
  { path: hubPath(true), component: () => import('../pages/DeviceHub.vue'), props: { local: true } },
  { path: '/miniInv', component: () => import('../pages/MiniInverter.vue') },
  { path: '/inverter-login', component: () => import('../pages/Login.vue') },
  { path: '/network', component: () => import('../pages/Network.vue') },
  { path: '/testresult', component: () => import('../pages/TestResult.vue'), props: { local: false } },
  { path: '/bdtestresult', component: () => import('../pages/TestResult.vue'), props: { local: true } },
  { path: '/bdteststart', component: () => import('../pages/TestStart.vue') },
  // The way back that the pages of one line take in the gerrowin edition.
  { path: '/DunmoHybridKSeriesSet', redirect: '/inverter14Set' },
  ...lines.flatMap(routesOf),
  ...plannedPaths.map((path) => ({ path, ...notBuilt })),
  { path: '/:pathMatch(.*)*', component: () => import('../pages/NotFound.vue') },
] satisfies RouteRecordRaw[]
