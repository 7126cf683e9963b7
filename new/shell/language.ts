import { setWords, type Texts } from '../../base/words.ts'

declare global {
  /** Asked for by the start page, while the code is still on its way. */
  var catalog: Promise<Texts | undefined>
}

async function english(): Promise<Texts> {
  const reply = await fetch('./catalogs/en.json')
  return reply.json()
}

/** The language of the phone, or English when its catalog can't be had. The app opens in any case. */
export async function loadLanguage() {
  setWords((await globalThis.catalog) ?? (await english().catch(() => ({}))))
}
