import { getCurrentparam } from './address.ts'

/** By the path of a page: what it asks for while the app is still being built. */
export type Ahead = Record<string, (param: typeof getCurrentparam) => void>

const areas = import.meta.glob<Ahead>('../pages/*/ahead.ts', { eager: true, import: 'default' })
const path = location.hash.slice(1).split('?')[0]!
for (const area of Object.values(areas)) area[path]?.(getCurrentparam)
