import type { Texts } from '../../base/words.ts'

/*
 * The first script of the built start page. It asks for the texts and files that the wanted page needs, before the app's
 * own code has come.
 */

declare global {
  /** The texts in the phone's language. */
  var catalog: Promise<Texts | undefined>
  /** The routes.ts that has the wanted page. */
  var area: string | undefined
}

// Portuguese has two catalogs; all others are named by their language.
const [, language = 'en', portugal] = /[?&]lang=([a-z]{2})(_PT)?/.exec(location.href) ?? []
const wanted = portugal ? 'pp' : language
const found = import.meta.env.CATALOGS.includes(wanted) ? wanted : 'en'
const portuguese: Record<string, string | undefined> = { pt: 'pt-BR', pp: 'pt-PT' }
document.documentElement.lang = portuguese[found] ?? found
globalThis.catalog = fetch(`./catalogs/${found}.json`)
  .then((reply) => (reply.ok ? reply.json() : undefined))
  .catch(() => undefined)

const add = (tag: 'link' | 'script', attributes: Record<string, string>, to: Element = document.head) =>
  void to.append(Object.assign(document.createElement(tag), attributes))

const path = location.hash.slice(1).split('?')[0]!
const { names, pages, questions } = import.meta.env.FILES ?? { names: [], pages: {}, questions: '' }
const [area, ...files] = (pages[path] ?? []).map((number) => names[number]!)
globalThis.area = area
for (const href of files) {
  if (href === questions) {
    add('link', { rel: 'preload', as: 'script', href })
    // It needs the settings, which are loaded after this script.
    document.addEventListener(
      'load',
      ({ target }) => (target as HTMLScriptElement).src?.endsWith('/settings.js') && add('script', { src: href }),
      true,
    )
  } else if (href.endsWith('.css'))
    // Below the head, as it has to come after the app's own.
    add('link', { rel: 'stylesheet', href, crossOrigin: '' }, document.documentElement)
  else add('link', { rel: 'modulepreload', href, crossOrigin: '' })
}
