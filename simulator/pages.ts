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
    const { line, word = '', local: onSite } = (route.props ?? {}) as { line?: Line; word?: string; local?: boolean }
    const { types, category, local, older } = (
      line ? { types: line.types, category: 1, local: onSite, older: isOlder(line, word) } : (route.meta ?? {})
    ) as Partial<Page>
    const name = line ? levels[word.replace('PT', '')] : front === 'miniInvSet' ? path : String(route.name ?? path)
    // Some pages have a second address, by the number of a device type.
    const asked = route.meta?.about?.includes('ask')
    const about = [line && older && 'older protocol', path.startsWith('/inverter') && line && path.slice(1)]
    const title = [line?.name, titleOf(name), ...about, onSite && 'on its Wi-Fi'].filter(Boolean).join(', ')
    return [{ front, path, title, query, types, category, local, older, asked }, ...below]
  })
}

/** The meaning of the last word in the path of a settings page. */
const levels: Record<string, string> = {
  set: 'hub',
  setlist: 'menu',
  basic: 'user settings',
  basic2: 'more user settings',
  advanced: 'advanced settings',
  advanced2: 'more advanced settings',
  super: 'expert settings',
}

/** Some product lines have a page for older devices, and one whose name ends in "PT" for newer ones. */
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
