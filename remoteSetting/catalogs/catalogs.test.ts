/*
 * Checks the message catalogs against each other, against the rows of pages and against the code
 * that asks for keys. The parts' English texts, the accessory pages and the menus are loaded once
 * at the top and shared by the tests. Nested texts are first flattened to dotted keys. What is
 * wrong gathers in a list that must equal an empty one, so that a failure names each offender.
 */
import { expect, test } from 'vitest'
import { addWords, hasText, setWords, type Texts } from '../../base/words.ts'
import { flatten, type Rows } from '../../device/rows.ts'
import type { AccessoryMenu, AccessoryPage } from '../../accessories/accessory.ts'
import { languages } from '../shell/editions.ts'
import { lines, tablesOf } from '../shell/lines.ts'
import english from './en_US.json'
import { keysOf } from './keys.ts'

const parts = import.meta.glob<Texts>(
  ['../models/**/*en_US.json', '../../accessories/*/en_US.json', '../../{components,device}/en_US.json'],
  { eager: true, import: 'default' },
)
Object.values(parts).forEach((texts) => addWords(texts))

const accessories = import.meta.glob<AccessoryPage[]>('../../accessories/*/pages.ts', {
  eager: true,
  import: 'default',
})
const menus = import.meta.glob<AccessoryMenu[]>('../../accessories/*/menus.ts', { eager: true, import: 'default' })
/**
 * A menu with two ways, one of them with `shut`, gives four keys: its own title, two titles and
 * the text of `shut`.
 */
const saidIn = ({ title, ways }: AccessoryMenu) => [
  title,
  ...ways.flatMap(({ title, shut }) => [title, ...(shut ? [shut.text] : [])]),
]

/**
 * `{ a: { b: 'x' } }` becomes `[['a.b', 'x']]`. Whatever is not a string is taken for a group and
 * walked further.
 */
const entriesOf = (texts: Texts, above = ''): [key: string, text: string][] =>
  Object.entries(texts).flatMap(([key, text]) =>
    typeof text === 'string' ? [[above + key, text]] : entriesOf(text, `${above}${key}.`),
  )

test('a key says the same in every part, and in the front ends that show it', () => {
  const fronts = import.meta.glob<Texts>(['./en_US.json', '../../old/catalogs/en_US.json'], {
    eager: true,
    import: 'default',
  })
  const own = Object.values(parts).flatMap((texts) => entriesOf(texts))
  // Where parts share a key, the map holds the last text; an earlier one that differs from it then
  // turns up in `unlike`.
  const said = new Map(own)
  const others = [...own, ...Object.values(fronts).flatMap((texts) => entriesOf(texts))]
  const unlike = others.filter(([key, text]) => said.has(key) && said.get(key) !== text)
  expect(unlike.map(([key, text]) => `${key} says "${said.get(key)}" and "${text}"`)).toEqual([])
})

test('every language has all texts that English has', async () => {
  // Without `eager` each value is a function that loads its file, so the paths can be compared
  // before a text is read.
  const files = import.meta.glob<Texts>('../../{remoteSetting,old,accessories,device,components}/**/*_??.json', {
    import: 'default',
  })
  const names = Object.keys(files)
  /** Beside each English file stands one for every language of the front end that shows its texts. */
  const languagesOf = (file: string) => {
    // The folder of the English file decides which front end sets the languages: texts of
    // accessories go by those of `old`, texts in `../models/` by those of this folder.
    const isMicro = file.startsWith('../miniInvSet/')
    const catalogs = isMicro ? '../miniInvSet/catalogs/' : file.startsWith('../../') ? '../../old/catalogs/' : './'
    return names.filter((name) => name.startsWith(catalogs)).map((name) => name.slice(catalogs.length))
  }
  const offered = languages('vexara').map(({ code }) => `${code}.json`)
  // Fails for an offered language without a catalog as well as for a catalog that isn't offered.
  // The offered ones are sorted because `toEqual` compares the order too.
  expect(languagesOf('./en_US.json')).toEqual(offered.sort())

  const lacking = names
    .filter((name) => name.endsWith('en_US.json'))
    .flatMap((file) => languagesOf(file).map((language) => [file, file.replace('en_US.json', language)] as const))
    .map(async ([english, own]) => {
      // A file that doesn't exist counts as empty, so all keys of its English neighbour are
      // reported.
      const said = new Set(entriesOf((await files[own]?.()) ?? {}).map(([key]) => key))
      const keys = entriesOf(await files[english]!()).map(([key]) => key)
      return keys.filter((key) => !said.has(key)).map((key) => `${own}: ${key}`)
    })
  expect((await Promise.all(lacking)).flat()).toEqual([])
})

/** What pages say and don't bring along in English: `folders` are those of their own texts. */
async function missing(folders: string[], titles: string[], pages: { rows: Rows }[]) {
  // The slashes make it match whole folder names: `device` finds `../../device/en_US.json`, but no
  // folder whose name merely contains the word.
  const brought = Object.entries(parts).filter(([file]) =>
    ['components', 'device', ...folders].some((folder) => file.includes(`/${folder}/`)),
  )
  const said = new Set(
    [english, ...brought.map(([, texts]) => texts)].flatMap((texts) => entriesOf(texts).map(([key]) => key)),
  )
  const tables = await Promise.all(pages.map(async ({ rows }) => (await rows()).default))
  const keys = [...titles, ...tables.flatMap(flatten).flatMap(keysOf)]
  // Callers put the folder of the line or accessory last, so the message names where the text is
  // lacking.
  return [...new Set(keys)].filter((key) => !said.has(key)).map((key) => `${folders.at(-1)}: ${key}`)
}

test('every text that a page of a line or an accessory can show comes with it', async () => {
  const titlesOf = (pages: ({ title: string } | null)[]) => pages.flatMap((page) => page?.title ?? [])
  // The folder of an accessory is the part before the file name: `../../accessories/x/pages.ts`
  // gives `x`. Menus bring no rows, so all that they say is passed as titles.
  const found = await Promise.all([
    ...lines.map((line) =>
      missing(['blocks', 'families', line.key], titlesOf(Object.values(line.pages)), tablesOf(line)),
    ),
    ...Object.entries(accessories).map(([file, pages]) => missing([file.split('/').at(-2)!], titlesOf(pages), pages)),
    ...Object.entries(menus).map(([file, all]) => missing([file.split('/').at(-2)!], all.flatMap(saidIn), [])),
  ])
  expect(found.flat()).toEqual([])
})

const sources = import.meta.glob<string>(
  ['../{shell,components,pages}/*.{ts,vue}', '../../device/*.{ts,vue}', '../../accessories/*.vue'],
  {
    eager: true,
    import: 'default',
    query: '?raw',
  },
)

test('every text that the code asks for is in the English catalog', () => {
  setWords(english)
  // Finds keys written out in the call, as in `t('Save')`. The `\b` keeps out names that end in t,
  // such as `import('…')`.
  const asked = Object.values(sources).flatMap((source) => [...source.matchAll(/\bt\('([^']+)'/g)])
  expect([...new Set(asked.map(([, key]) => key!))].filter((key) => !hasText(key))).toEqual([])
})
