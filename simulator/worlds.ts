import type { LogEntry, Switches, World } from './types.ts'

// Nothing but types is imported here: what a world holds outlives each edit of the modules that answer for it.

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

type Listener = (entry: LogEntry) => void
interface Watched extends World {
  listeners: Set<Listener>
}

const worlds = new Map<string, Watched>()
const mostWorlds = 200

/** The world of that name, made when it is first asked for. The one that rested longest makes room for a new one. */
export function worldOf(id: string): Watched {
  const world = worlds.get(id) ?? create(id)
  worlds.delete(id)
  worlds.set(id, world)
  if (worlds.size > mostWorlds) worlds.delete(worlds.keys().next().value!)
  return world
}

function create(id: string): Watched {
  const parts = new Map<string, unknown>()
  const listeners = new Set<Listener>()
  const world: Watched = {
    id,
    switches: { ...fine },
    wifi: undefined,
    keep<T>(name: string, make: (world: World) => T) {
      if (!parts.has(name)) parts.set(name, make(world))
      return parts.get(name) as T
    },
    log: (entry) => listeners.forEach((listener) => listener(entry)),
    listeners,
  }
  return world
}
