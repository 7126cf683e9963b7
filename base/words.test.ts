/*
 * Checks in which order `t` searches the catalogs, and how `speak` reloads the texts of parts. The
 * catalogs belong to the module, so each test sets its own words before it reads them.
 */
import { expect, test, vi } from 'vitest'
import { addWords, bringWords, setWords, speak, t } from './words.ts'

test('texts come from the first catalog that has them, with their values filled in', () => {
  setWords({ alarm: { count: '{n} alarmes' } }, { alarm: { count: '{n} alarms', mail: "a{'@'}b.c" }, sure: 'Confirm' })
  expect(t('alarm.count', { n: 3 })).toBe('3 alarmes')
  expect(t('alarm.mail')).toBe('a@b.c')
  expect(t('sure')).toBe('Confirm')
})

test('the words of a part stand behind those of its front end in the same language', () => {
  setWords({ save: 'Sichern' }, { save: 'Save', add: 'Add', part: 'Other' })
  addWords({ part: 'Part', rest: 'Rest' })
  addWords({ save: 'Teil sichern', add: 'Neu', part: 'Teil' }, 'own')
  // Searched in this order: the first catalog, the part's own texts, the second catalog, the
  // part's English. So "add" is Neu, not Add, and only "rest" gets as far as the last.
  expect(['save', 'add', 'part', 'rest'].map((key) => t(key))).toEqual(['Sichern', 'Neu', 'Teil', 'Rest'])
})

test('the words of a part follow the language that is chosen', async () => {
  // `speak` writes the language here and `bringWords` reads it back.
  vi.stubGlobal('document', { documentElement: { lang: 'en' } })
  const say = (brought: string) => async () => ({ brought })
  await bringWords({ './part/en_US.json': say('Part'), './part/de_DE.json': say('Teil') }, './part')
  const heard = []
  // French has no file, and `speak` has emptied the German texts by then, so the English ones
  // answer.
  for (const language of ['de_DE', 'fr_FR', 'en_US', 'de_DE']) {
    await speak(language, { save: 'Save' })
    heard.push(t('brought'))
  }
  vi.unstubAllGlobals()
  expect(heard).toEqual(['Teil', 'Part', 'Part', 'Teil'])
})

test('a missing text is told, and shows its key', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue()
  expect(t('sure.not.there')).toBe('sure.not.there')
  expect(error).toHaveBeenCalled()
  error.mockRestore()
})
