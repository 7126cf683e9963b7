import { getCurrentparam } from './address.ts'
import { askEarly } from './early.ts'
import { keepSession } from './session.ts'

/** By the path of a page: the question that it begins with, just as the page asks it. */
export type Ahead = Record<string, (param: typeof getCurrentparam) => unknown>

// A script of its own, which runs while the app is still on its way.
const areas = import.meta.glob<Ahead>('../pages/*/ahead.ts', { eager: true, import: 'default' })
const path = location.hash.slice(1).split('?')[0]!
const ask = Object.values(areas).find((area) => area[path])?.[path]
if (ask) {
  keepSession()
  askEarly(() => ask(getCurrentparam))
}
