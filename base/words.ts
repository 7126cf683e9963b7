import { computed, shallowRef } from 'vue'

export type Texts = { [key: string]: string | Texts }

const catalogs = shallowRef<Texts[]>([])
/** What parts bring along: in the language of the page, and in English. */
const added = { own: shallowRef<Texts[]>([]), english: shallowRef<Texts[]>([]) }
const layers = computed(() => {
  const [first, ...rest] = catalogs.value
  return [...(first ? [first] : []), ...added.own.value, ...rest, ...added.english.value]
})

/** Installs the catalogs to look in, the first that has a key wins: say the language, then English. */
export const setWords = (...texts: Texts[]) => void (catalogs.value = texts)

/** Texts that a part brings along. A catalog of its front end that has a key wins, unless its language is another. */
export function addWords(texts: Texts, language: keyof typeof added = 'english') {
  const { value } = added[language]
  if (!value.includes(texts)) added[language].value = [texts, ...value]
}

/** The texts of a part: a file for each language, or some. */
type Files = Record<string, () => Promise<Texts>>
const parts: { files: Files; folder: string }[] = []

/**
 * Brings the texts that stand in the folder of a part as the page speaks, and in English for what is missing there. When
 * another language is chosen they follow.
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

/** Speaks a language, and English where it lacks a text. A catalog that can't be loaded stops no page. */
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
