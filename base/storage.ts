// The browser's storage, which all front ends share. A missing key reads as an empty text.

export const local = (key: string) => localStorage.getItem(key) ?? ''
export const session = (key: string) => sessionStorage.getItem(key) ?? ''

/** The value in this web view. A new web view starts with the one in the shared storage. */
export const known = (key: string) => sessionStorage.getItem(key) ?? local(key)

/** Stores each value under its name; undefined and null remove it. */
export function keep(storage: Storage, values: Record<string, unknown>) {
  for (const [key, value] of Object.entries(values)) {
    if (value === undefined || value === null) storage.removeItem(key)
    else storage.setItem(key, String(value))
  }
}

export function keepInBoth(values: Record<string, unknown>) {
  for (const storage of [localStorage, sessionStorage]) keep(storage, values)
}

const levels = 'setOption|unlocked|showAll|bdPwd|safety'
const places = 'setFrom|fromNetwork|selftesturl|tokenHost|userCenterDomain'
const meanings = 'CV|gridStandards.*|readModeJson.*|eccUseSafety_.*'
const owned = new RegExp(`^(${levels}|${places}|${meanings})$`)

/**
 * Keys that no link may set: it could grant a user level or a password, name a foreign address, or change what the
 * codes and registers of devices mean.
 */
export const isOwnedByPages = (name: string) => owned.test(name)

/** Reads JSON; undefined when there is none, or when it is broken. */
export function readJson(text: unknown): unknown {
  try {
    return JSON.parse(String(text))
  } catch {
    return undefined
  }
}
