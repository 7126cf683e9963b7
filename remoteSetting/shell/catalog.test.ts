/*
 * Checks which text wins when a catalog is loaded: an edition's own text replaces the shared one,
 * and its English text serves languages it lacks, so dintrel says "Own mode" in French.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { settings } from '../../base/settings.ts'
import { setWords, t } from '../../base/words.ts'
import german from '../catalogs/de_DE.json'
import english from '../catalogs/en_US.json'
import { loadCatalog } from './catalog.ts'

afterEach(() => {
  vi.unstubAllGlobals()
  localStorage.clear()
  settings.editionTexts = {}
  setWords()
})

test.each([
  ['dintrel', 'de_DE', 'Eigener Modus'],
  ['dintrel', 'en_US', 'Own mode'],
  ['dintrel', 'fr_FR', 'Own mode'],
  ['vexara', 'de_DE', german.WorkMode],
])('the edition %s says in %s: %s', async (odm, code, mode) => {
  vi.stubGlobal('document', { documentElement: {} })
  // loadCatalog takes the English texts from this global promise, so it has to exist first.
  vi.stubGlobal('english', Promise.resolve(english))
  localStorage.setItem('odm', odm)
  settings.editionTexts = { dintrel: { en_US: { WorkMode: 'Own mode' }, de_DE: { WorkMode: 'Eigener Modus' } } }
  await loadCatalog(code)
  expect(t('WorkMode')).toBe(mode)
})
