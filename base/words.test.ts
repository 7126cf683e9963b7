import { expect, test, vi } from 'vitest'
import { setWords, t } from './words.ts'

test('texts come from the first catalog that has them, with their values filled in', () => {
  setWords({ alarm: { count: '{n} alarmes' } }, { alarm: { count: '{n} alarms', mail: "a{'@'}b.c" }, sure: 'Confirm' })
  expect(t('alarm.count', { n: 3 })).toBe('3 alarmes')
  expect(t('alarm.mail')).toBe('a@b.c')
  expect(t('sure')).toBe('Confirm')
})

test('a missing text is told, and shows its key', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue()
  expect(t('sure.not.there')).toBe('sure.not.there')
  expect(error).toHaveBeenCalled()
  error.mockRestore()
})
