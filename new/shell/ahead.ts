import { getCurrentparam } from './address.ts'

/** By the path of a page: what it asks for while the app is still being built. The page finds it as `asked`. */
export type Ahead = Record<string, (param: typeof getCurrentparam) => unknown>

declare global {
  var asked: unknown
}

// The built start page holds a copy of this module, which runs long before the app arrives, and before the settings.
if (!('asked' in globalThis)) {
  const areas = import.meta.glob<Ahead>('../pages/*/ahead.ts', { eager: true, import: 'default' })
  const path = location.hash.slice(1).split('?')[0]!
  globalThis.asked = Object.values(areas)
    .find((area) => area[path])
    ?.[path]?.(getCurrentparam)
}
