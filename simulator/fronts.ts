export type Front = 'new' | 'old' | 'remoteSetting' | 'miniInvSet' | 'chat'

export const folders: Record<Front, string> = {
  new: '/new/',
  old: '/old/',
  remoteSetting: '/old/remoteSetting/',
  miniInvSet: '/old/remoteSetting/miniInvSet/',
  chat: '/chat/',
}

export const frontNames: Record<Front, string> = {
  new: 'New front end',
  old: 'Old front end',
  remoteSetting: 'Remote settings',
  miniInvSet: 'Micro inverters',
  chat: 'Chat',
}

export interface Page {
  front: Front
  /** As its route table has it; a document's file in the chat. */
  path: string
  title: string
  /** What its folder is called, where that says more than its front end. */
  area?: string
  /** What this page needs in its query beside what the phone always gives. */
  query?: Record<string, string>
  /** It belongs to devices of these types, in this category. */
  types?: number[]
  category?: number
  /** It speaks with the device itself, on its own Wi-Fi; where nothing is said its path tells. */
  local?: boolean
  /** It takes a device of the older protocol, or one of the newer. */
  older?: boolean
  /** It answers another page, and holds nothing when it is opened by itself. */
  asked?: boolean
}

/** The pages that show a newcomer most, as the phone's home screen names them. */
export const telling: (Page & { about: string })[] = [
  {
    front: 'new',
    path: '/site-live-data/overview',
    title: 'Live data',
    about: 'What the roof gives right now',
  },
  { front: 'new', path: '/site-battery', title: 'Battery', about: 'How full, and for how long' },
  { front: 'new', path: '/alarm/list', title: 'Alarms', about: 'What needs a look' },
  { front: 'new', path: '/inverter/detail', title: 'Inverter', about: 'Its day in figures' },
  { front: 'new', path: '/heat-pump/detail', title: 'Heat pump', about: 'Warm, and quiet at night' },
  { front: 'new', path: '/charger/detail', title: 'Charger', about: 'The car, from the sun or fast' },
  { front: 'new', path: '/eprice/main', title: 'Prices', about: 'What power costs and brings' },
  { front: 'new', path: '/intelligent-scene/add', title: 'Scenarios', about: 'If this, then that' },
  { front: 'old', path: '/localin', title: 'On site', about: 'Join a device on its own Wi-Fi' },
  {
    front: 'remoteSetting',
    path: '/inverter',
    title: 'Settings',
    about: 'Grid standard, battery, schedules',
  },
]

const byFolder = Object.entries(folders).reverse() as [Front, string][]

/**
 * Pages name each other by whole addresses, by addresses below the cloud's, or by a path alone: finds the front end
 * and the path in it. `type` is how the opener marks the pages of the remote settings (2).
 */
export function findPage(target: string, type: number | undefined, pages: Pick<Page, 'front' | 'path'>[]) {
  const [place = '', ...rest] = target.split('#')
  const path = rest.length ? rest.join('#') : target.replace(/^https?:\/\/[^/]+/, '')
  const named = rest.length && byFolder.find(([, folder]) => place.includes(`/${folder.split('/').at(-2)}/`))
  if (named) return { front: named[0], path }
  const wanted = path.split('?')[0]!
  const known = pages.filter((page) => matches(page.path, wanted))
  const front: Front = type === 2 ? 'remoteSetting' : 'new'
  return { front: (known.find((page) => page.front === front) ?? known[0])?.front ?? front, path }
}

/** Route paths can hold parameters: /law/:edition. */
const matches = (route: string, path: string) =>
  new RegExp(`^${route.replace(/:\w+(\([^)]*\))?[?*+]?/g, '[^/]+')}$`).test(path)
