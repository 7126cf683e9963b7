import { keep, local } from '../../base/storage.ts'
import { speak, type Texts } from '../../base/words.ts'
import english from '../catalogs/en_US.json'

/** The languages in the order of the language picker. */
export const languageList = {
  en_US: 'English',
  zh_CN: '中文',
  nl_NL: 'Nederlands',
  de_DE: 'Deutsch',
  pl_PL: 'Polski',
  pt_BR: 'Portuguese (Brazil)',
  ja_JP: '日本語',
  fr_FR: 'Français',
  es_ES: 'Español',
  tr_TR: 'Türkçe',
  ru_RU: 'русский',
  it_IT: 'Italiano',
  cs_CZ: 'Čeština',
  lt_LT: 'Lietuva',
  uk_UA: 'Українська Мова',
  bg_BG: 'България',
  fi_FI: 'Suomi',
  ka_GE: 'ქართული',
  ro_RO: 'Română',
  sk_SK: 'Slovenčina',
  hu_HU: 'Magyar',
  th_TH: 'ภาษาไทย',
  sv_SE: 'Svenska',
  vi_VN: 'Tiếng Việt',
  da_DK: 'Dansk',
  pt_PT: 'Portuguese (Portugal)',
}
export type Language = keyof typeof languageList

/** The app itself has only one Portuguese. */
export const { pt_PT: _, ...appLanguages } = { ...languageList, pt_BR: 'Português' }

const catalogs = import.meta.glob<Texts>(['../catalogs/*.json', '!../catalogs/en_US.json'], { import: 'default' })

const speakIn = (language: string) => speak(language, english, catalogs[`../catalogs/${language}.json`]?.())

const isLanguage = (code: string | null | undefined): code is Language => Object.keys(languageList).includes(code!)

/** Switches to a language, and stores it for all front ends. */
export function chooseLanguage(code: string | null | undefined, texts: Partial<typeof languageList> = languageList) {
  const language = isLanguage(code) && texts[code] ? code : 'en_US'
  keep(localStorage, { lan: language, lang: language, lanText: texts[language] })
  return speakIn(language)
}

/** The stored language or, at the first start, that of the phone if it is one of the older twenty. */
export function startLanguage() {
  const stored = local('lan')
  if (isLanguage(stored)) return speakIn(stored)
  const wanted = navigator.language.split('-')[0]
  keep(localStorage, { phoneLan: 1 })
  const chosen = Object.keys(languageList).slice(0, 20)
  return chooseLanguage(
    chosen.find((code) => code.startsWith(`${wanted}_`)),
    appLanguages,
  )
}
