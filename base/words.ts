import { computed, shallowRef } from 'vue'

export type Texts = { [key: string]: string | Texts }

const catalogs = shallowRef<Texts[]>([])
/** Texts that lie in the folders of parts: those in the language of the page, and the English ones. */
const added = { own: shallowRef<Texts[]>([]), english: shallowRef<Texts[]>([]) }
const layers = computed(() => {
  const [first, ...rest] = catalogs.value
  return [...(first ? [first] : []), ...added.own.value, ...rest, ...added.english.value]
})

/** Sets the catalogs of the front end. The first one that has a key wins: pass the chosen language, then English. */
export const setWords = (...texts: Texts[]) => void (catalogs.value = texts)

/** Adds texts of a part. They rank behind the front end's own texts in the same language. */
export function addWords(texts: Texts, language: keyof typeof added = 'english') {
  const { value } = added[language]
  if (!value.includes(texts)) added[language].value = [texts, ...value]
}

/** The text files of a part, as `import.meta.glob` gives them: one or more for each language. */
type Files = Record<string, () => Promise<Texts>>
const parts: { files: Files; folder: string }[] = []

/**
 * Loads the texts of a part from its folder, in the language of the page and, for missing keys, in English. They are
 * loaded again when the user chooses another language.
 */
export async function bringWords(files: Files, folder = '.') {
  if (!parts.some((part) => part.files === files && part.folder === folder)) parts.push({ files, folder })
  const spoken = globalThis.document?.documentElement.lang || 'en'
  const load = async (language: string) => {
    const end = new RegExp(`[/.]${language.replace('-', '_')}[_.][^/]*$`)
    const names = Object.keys(files).filter((file) => file.startsWith(`${folder}/`) && end.test(file))
    const texts = await Promise.all(names.map((name) => files[name]!().catch(() => undefined)))
    return texts.filter((text) => text !== undefined)
  }
  const [own, english] = await Promise.all([spoken.startsWith('en') ? [] : load(spoken), load('en')])
  for (const texts of english) addWords(texts)
  if (spoken === globalThis.document?.documentElement.lang) for (const texts of own) addWords(texts, 'own')
}

/** Sets the language of the page, with English for missing texts. A catalog that fails to load is left out. */
export async function speak(language: string, english: Texts | Promise<Texts>, own?: Promise<Texts>) {
  document.documentElement.lang = language.replace('_', '-')
  added.own.value = []
  const following = parts.map(({ files, folder }) => bringWords(files, folder))
  const catalogs = await Promise.all([own, english].map((coming) => Promise.resolve(coming).catch(() => undefined)))
  setWords(...catalogs.filter((texts) => texts !== undefined))
  await Promise.all(following)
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
