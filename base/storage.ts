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

/** Only pages may set these: a prepared link must not grant a level, a password, or an address to open or to send a token to. */
export const ownedByPages =
  'setOption unlocked showAll bdPwd safety setFrom fromNetwork selftesturl tokenHost userCenterDomain'.split(' ')

/** What was kept as JSON; nothing where there is none, or where something else has written. */
export function readJson(text: unknown): unknown {
  try {
    return JSON.parse(String(text))
  } catch {
    return undefined
  }
}
