import { local } from '../../base/storage.ts'
/** The partner editions of the app and their numbers, in the order in which a number is looked up. */
const editions: Record<string, number> = {
  vexara: 0,
  prennik: 1,
  dolvaro: 2,
  siktun: 3,
  gerrowin: 4,
  mulbret: 7,
  kettrave: 9,
  ombulo: 11,
  frissel: 14,
  'wyst-orra': 15,
  PLUMVETT: 16,
  hasperin: 17,
  nivlo: 18,
  tuskamar: 19,
  zelkor: 21,
  quobble: 22,
  dintrel: 23,
  obbik: 25,
  yestrum: 26,
}

export const edition = () => local('odm') || 'vexara'

/** An edition is named by its name or by its number; whichever is known brings the other. */
export function findEdition(by: { odm?: string; websiteType?: string }) {
  const found = Object.entries(editions).find(([odm, number]) =>
    by.odm === undefined ? Number(by.websiteType) === number : odm === by.odm,
  )
  return found && { odm: found[0], websiteType: String(found[1]) }
}

const names = {
  zh_CN: '中文',
  en_US: 'English',
  it_IT: 'Italiano',
  nl_NL: 'Nederlands',
  de_DE: 'Deutsch',
  pl_PL: 'Polska',
  pt_BR: 'Português',
  ja_JP: '日本語',
  fr_FR: 'Français',
  es_ES: 'Espanol',
  tr_TR: 'Türkçe',
  uk_UA: 'українська',
  hu_HU: 'Magyar',
}
type Language = keyof typeof names

const offered = new Map([
  ['gerrowin', 'de_DE zh_CN en_US nl_NL pl_PL pt_BR ja_JP fr_FR es_ES tr_TR'],
  ['hasperin', 'en_US es_ES zh_CN nl_NL de_DE pl_PL pt_BR ja_JP fr_FR tr_TR uk_UA hu_HU'],
])

/** The languages that an edition offers, in the order of its menu. */
export const languages = (odm = edition()) =>
  (offered.get(odm)?.split(' ') ?? Object.keys(names)).map((code) => ({ code, text: names[code as Language] }))

/** The language of the pages: the asked one if the edition offers it. */
export const language = (odm = edition(), asked: string | null = local('lang')) =>
  languages(odm).some(({ code }) => code === asked) ? asked! : 'en_US'
