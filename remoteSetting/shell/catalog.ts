import { setWords, type Texts } from '../../base/words.ts'
import { edition, language } from './editions.ts'

const catalogs = import.meta.glob<Texts>('../catalogs/*.json', { import: 'default' })
const load = (name: string) => catalogs[`../catalogs/${name}.json`]?.()

/** An edition's own words come before the common ones, and English fills what a language lacks. */
export async function loadCatalog(code = language()) {
  document.documentElement.lang = code.replace('_', '-')
  const texts = await Promise.all([
    load(`${edition()}/${code}`),
    code === 'en_US' ? undefined : load(code),
    load('en_US'),
  ])
  setWords(...texts.filter((found) => found !== undefined))
}
