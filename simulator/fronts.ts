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
  /** The path in the route table; for the chat, the name of the file. */
  path: string
  title: string
  /** The name of its folder, where that says more than that of the front end. */
  area?: string
  /** Parameters that this page needs beside those that every page gets. */
  query?: Record<string, string>
  /** The device types that have this page, and their category. */
  types?: number[]
  category?: number
  /** Whether it speaks with the device itself, on its Wi-Fi. If not given, the path tells. */
  local?: boolean
  /** True: only for devices with the older protocol. False: only for newer ones. */
  older?: boolean
  /** It answers another page, and holds nothing when it is opened by itself. */
  asked?: boolean
}

const byFolder = Object.entries(folders).reverse() as [Front, string][]

/**
 * Finds the front end and the path of a page from the address that another page opens: a whole address, one below that
 * of the cloud, or only a path. `type` 2 means the remote settings.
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

/** Whether a path belongs to a route, which may have parameters such as /law/:edition. */
const matches = (route: string, path: string) =>
  new RegExp(`^${route.replace(/:\w+(\([^)]*\))?[?*+]?/g, '[^/]+')}$`).test(path)
