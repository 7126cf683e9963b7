/** Keeps values under their own names; what is undefined is forgotten. */
export function keep(storage: Storage, values: Record<string, unknown>) {
  for (const [key, value] of Object.entries(values)) {
    if (value === undefined || value === null) storage.removeItem(key)
    else storage.setItem(key, String(value))
  }
}

export const local = (key: string) => localStorage.getItem(key)
export const session = (key: string) => sessionStorage.getItem(key)
