// The browser's storage, which all front ends share. A missing key reads as an empty text.

export const local = (key: string) => localStorage.getItem(key) ?? ''
export const session = (key: string) => sessionStorage.getItem(key) ?? ''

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

/** Keys that no link may set: it could grant a user level, a password or a foreign address. */
export const ownedByPages = 'setOption unlocked showAll bdPwd safety setFrom fromNetwork selftesturl tokenHost'.split(
  ' ',
)

/** Reads JSON; undefined when there is none, or when it is broken. */
export function readJson(text: unknown): unknown {
  try {
    return JSON.parse(String(text))
  } catch {
    return undefined
  }
}
