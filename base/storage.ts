// Storage that all front ends share: what one leaves under a key, another finds. What isn't there is an empty text.

export const local = (key: string) => localStorage.getItem(key) ?? ''
export const session = (key: string) => sessionStorage.getItem(key) ?? ''

/** What a web view knows. Only a new one goes by what others have left in the storage that all share. */
export const known = (key: string) => sessionStorage.getItem(key) ?? local(key)

/** Keeps values under their own names; what is undefined is forgotten. */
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
 * Only pages may set these: a prepared link must not grant a level or a password, say where to go or to send a token, nor
 * what the codes and registers of devices mean.
 */
export const isOwnedByPages = (name: string) => owned.test(name)

/** What was kept as JSON; nothing where there is none, or where something else has written. */
export function readJson(text: unknown): unknown {
  try {
    return JSON.parse(String(text))
  } catch {
    return undefined
  }
}
