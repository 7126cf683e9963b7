import { speak, type Texts } from '../../base/words.ts'
import { language } from './editions.ts'

declare global {
  /** The English texts: the start page asks for them while the code is still on its way. */
  var english: Promise<Texts>
}

const others = import.meta.glob<Texts>(['../catalogs/*.json', '!../catalogs/en_US.json'], { import: 'default' })

export const loadCatalog = (code = language()) =>
  speak(code, globalThis.english, others[`../catalogs/${code}.json`]?.())
