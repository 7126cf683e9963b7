import type { RouteRecordRaw } from 'vue-router'
import type { Line } from '../remoteSetting/models/line.ts'
import type { Front, Page } from './fronts.ts'

const tables = import.meta.glob<RouteRecordRaw[]>(['../{new,old,remoteSetting}/**/routes.ts'], { import: 'default' })

/** Every page of every front end, from the route tables of their areas. */
export async function listPages(): Promise<Page[]> {
  const loaded = await Promise.all(
    Object.entries(tables).map(async ([file, load]) => {
      const front = file.includes('/miniInvSet/') ? 'miniInvSet' : (file.split('/')[1] as Front)
      const area = front === 'new' || front === 'old' ? titleOf(file.split('/').at(-2)) : undefined
      return pagesOf(front, await load()).map((page) => ({ ...page, area }))
    }),
  )
  return [...loaded.flat(), ...documents]
}

const documents: Page[] = [
  { front: 'chat', path: 'onlineChat.html', title: 'Online chat', query: {} },
  { front: 'chat', path: 'web/onlineChat.html', title: 'Online chat in a browser', query: {} },
]

function pagesOf(front: Front, routes: readonly RouteRecordRaw[], above = ''): Page[] {
  return routes.flatMap((route) => {
    const path = route.path.startsWith('/') ? route.path : `${above}/${route.path}`.replace(/\/$/, '')
    const below = pagesOf(front, route.children ?? [], path)
    const shown = route.component && !route.redirect && !route.children?.length && !path.includes(':pathMatch')
    if (!shown) return below
    const query = (route.meta?.example ?? {}) as Record<string, string>
    const { line, word = '', local } = (route.props ?? {}) as { line?: Line; word?: string; local?: boolean }
    const name = line ? levels[word.replace('PT', '')] : front === 'miniInvSet' ? path : String(route.name ?? path)
    const older = line && isOlder(line, word)
    // Some pages have a second address, by the number of a device type.
    const about = [older && 'older protocol', path.startsWith('/inverter') && line && path.slice(1)]
    const title = [line?.name, titleOf(name), ...about, local && 'on its Wi-Fi'].filter(Boolean).join(', ')
    const of = (line ? { types: line.types, category: 1, local } : route.meta) as Partial<Page> | undefined
    return [
      {
        front,
        path,
        title,
        query,
        types: of?.types,
        category: of?.category,
        local: of?.local,
        older: older ?? of?.older,
        asked: route.meta?.about?.includes('ask'),
      },
      ...below,
    ]
  })
}

/** What the last word of a settings page's path stands for. */
const levels: Record<string, string> = {
  set: 'hub',
  setlist: 'menu',
  basic: 'user settings',
  basic2: 'more user settings',
  advanced: 'advanced settings',
  advanced2: 'more advanced settings',
  super: 'expert settings',
}

/** Some lines have a page for their older devices and a twin in "PT" for the newer ones. */
const isOlder = ({ pages }: Line, word: string) => (word.endsWith('PT') ? false : `${word}PT` in pages || undefined)

/** 'SiteLiveDataOverview' and '/site-live-data/overview' both read "Site live data overview". */
function titleOf(name = '') {
  const words = name
    .replace(/^\/bd/, '')
    .replace(/([a-z\d])([A-Z])/g, '$1 $2')
    .split(/[\s/_-]+/)
  const text = words.join(' ').trim().toLowerCase()
  return text ? text.charAt(0).toUpperCase() + text.slice(1) : 'Start'
}
