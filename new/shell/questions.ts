import { getCurrentparam } from './address.ts'
import { askEarly } from './early.ts'
import { keepSession } from './session.ts'

/** By the path of a page: makes the requests that the page makes first, with the same fields. */
export type Ahead = Record<string, (param: typeof getCurrentparam) => unknown>

/*
 * This is built as a script of its own, which runs before the app's code has come. What it imports is a copy of the app's
 * modules, and runs beside them: a module that it brings along must not set a global when it is loaded.
 */
const areas = import.meta.glob<Ahead>('../pages/*/ahead.ts', { eager: true, import: 'default' })
const path = location.hash.slice(1).split('?')[0]!
const ask = Object.values(areas).find((area) => area[path])?.[path]
if (ask) {
  keepSession()
  askEarly(() => ask(getCurrentparam))
}
