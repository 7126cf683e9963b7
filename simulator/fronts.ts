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
  /** What this page needs in its query beside what the phone always gives. */
  query?: Record<string, string>
  /** It belongs to devices of these types, in this category. */
  types?: number[]
  category?: number
  /** It speaks with the device itself, on its own Wi-Fi; where nothing is said its path tells. */
  local?: boolean
  /** It takes a device of the older protocol, or one of the newer. */
  older?: boolean
}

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
