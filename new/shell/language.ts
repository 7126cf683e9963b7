import { setWords, type Texts } from '../../base/words.ts'

async function english(): Promise<Texts> {
  const reply = await fetch('./catalogs/en.json')
  return reply.json()
}

/** The language of the phone, or English when its catalog can't be had. The app opens in any case. */
export async function loadLanguage() {
  setWords((await globalThis.catalog) ?? (await english().catch(() => ({}))))
}
