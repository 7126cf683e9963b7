import '../../components/words.ts'
import '../../device/words.ts'
import { leaveSaved } from '../../base/saves.ts'
import { keep, local } from '../../base/storage.ts'
import { speak, type Texts } from '../../base/words.ts'
import english from './catalogs/en_US.json'

const others = import.meta.glob<Texts>(['./catalogs/*.json', '!./catalogs/en_US.json'], { import: 'default' })

/** The languages that can be chosen. */
export const languages = {
  en_US: 'English',
  zh_CN: '简体中文',
  de_DE: 'Deutsch',
  it_IT: 'Italiano',
  fr_FR: 'Français',
  nl_NL: 'Nederlands',
  ru_RU: 'русский',
  es_ES: 'Español',
  sk_SK: 'Slovenčina',
  pt_BR: 'Português',
  cs_CZ: 'Čeština',
  pl_PL: 'Polski',
  ja_JP: '日本語',
  ro_RO: 'Română',
  ka_GE: 'ქართული',
  fi_FI: 'Suomi',
  tr_TR: 'Türkçe',
  bg_BG: 'България',
  lt_LT: 'lietuvių',
  uk_UA: 'українська',
}

export const language = () => local('lang') || 'en_US'

/** Where one that can be chosen has no texts here, all is in English, and not just some. */
export function loadCatalog() {
  keep(localStorage, { lang: language() })
  const own = others[`./catalogs/${language()}.json`]
  return speak(own ? language() : 'en_US', english, own?.())
}

export function choose(code: string) {
  keep(localStorage, { lan: code, lang: code })
  void leaveSaved(() => location.reload())
}
