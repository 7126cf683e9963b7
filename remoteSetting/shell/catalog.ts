import { settings } from '../../base/settings.ts'
import { speak, type Texts } from '../../base/words.ts'
import { edition, language } from './editions.ts'

declare global {
  /** The English texts: the start page asks for them while the code is still on its way. */
  var english: Promise<Texts>
}

const others = import.meta.glob<Texts>(['../catalogs/*.json', '!../catalogs/en_US.json'], { import: 'default' })

/** An edition can have texts of its own in place of ours. Where it has none in a language, its English ones count. */
export function loadCatalog(code = language()) {
  const texts = settings.editionTexts?.[edition()]
  const ours = Promise.resolve(others[`../catalogs/${code}.json`]?.())
  const spoken = ours.then((all) => ({ ...all, ...(texts?.[code] ?? texts?.en_US) }))
  return speak(code, globalThis.english, spoken)
}
