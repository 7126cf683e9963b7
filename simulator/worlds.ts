import type { Switches, World } from './types.ts'

// Import only types here: an edit of an imported module would reload this one, and all worlds would be lost.

const fine: Switches = {
  noNetwork: false,
  slowNetwork: false,
  refuseWrites: false,
  deviceOffline: false,
  deviceSilent: false,
  sessionExpired: false,
  plainOnly: false,
  asleep: false,
}

const worlds = new Map<string, World>()
const mostWorlds = 200

/** The world with this name, or a new one. If there are too many, the one that was unused for longest is deleted. */
export function worldOf(id: string): World {
  const world = worlds.get(id) ?? create(id)
  worlds.delete(id)
  worlds.set(id, world)
  if (worlds.size > mostWorlds) worlds.delete(worlds.keys().next().value!)
  return world
}

function create(id: string): World {
  const parts = new Map<string, unknown>()
  const readers: World['readers'] = new Set()
  const world: World = {
    id,
    switches: { ...fine },
    wifi: undefined,
    time: undefined,
    shift: 0,
    now: (ago = 0) => new Date(Date.now() + world.shift - ago),
    keep<T>(name: string, make: () => T) {
      if (!parts.has(name)) parts.set(name, make())
      return parts.get(name) as T
    },
    log: (entry) => readers.forEach((read) => read(entry)),
    readers,
  }
  return world
}
