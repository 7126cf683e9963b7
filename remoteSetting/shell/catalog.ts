import { setWords, type Texts } from '../../base/words.ts'
import { language } from './editions.ts'

declare global {
  /** The English texts: the start page asks for them while the code is still on its way. */
  var english: Promise<Texts>
}

const others = import.meta.glob<Texts>(['../catalogs/*.json', '!../catalogs/en_US.json'], { import: 'default' })

/** English fills what a language lacks. */
export async function loadCatalog(code = language()) {
  document.documentElement.lang = code.replace('_', '-')
  const [own, english] = await Promise.all([others[`../catalogs/${code}.json`]?.(), globalThis.english])
  setWords(...(own ? [own, english] : [english]))
}
