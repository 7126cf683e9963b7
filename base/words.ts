import { shallowRef } from 'vue'

export type Texts = { [key: string]: string | Texts }

const layers = shallowRef<Texts[]>([])

/** Installs the catalogs to look in, the first that has a key wins: say the language, then English. */
export const setWords = (...catalogs: Texts[]) => void (layers.value = catalogs)

/** Speaks a language, and English where it lacks a text. A catalog that can't be loaded stops no page. */
export async function speak(language: string, english: Texts | Promise<Texts>, own?: Promise<Texts>) {
  document.documentElement.lang = language.replace('_', '-')
  const catalogs = await Promise.all([own, english].map((coming) => Promise.resolve(coming).catch(() => undefined)))
  setWords(...catalogs.filter((texts) => texts !== undefined))
}

function find(texts: Texts, key: string): string | undefined {
  let found: string | Texts | undefined = texts[key]
  if (found === undefined)
    for (const [index, step] of key.split('.').entries())
      found = index === 0 ? texts[step] : typeof found === 'object' ? found[step] : undefined
  return typeof found === 'string' ? found : undefined
}

export const hasText = (key: string) => layers.value.some((texts) => find(texts, key) !== undefined)

/** The text of a message key. Braces hold a named value, {name}, or a text as written, {'@'}. */
export function t(key: string, named: Record<string, string | number> = {}): string {
  for (const texts of layers.value) {
    const text = find(texts, key)
    if (text !== undefined)
      return text.replace(/\{(?:'([^']*)'|(\w+))\}/g, (_, literal, name) => literal ?? String(named[name] ?? ''))
  }
  console.error(`No text for "${key}"`)
  return key
}
