/*
 * Checks that removing symbols leaves the spaces around them in place.
 */
import { expect, test } from 'vitest'
import { withoutEmoji } from './emoji.ts'

test('symbols go, letters of every language stay', () => {
  expect(withoutEmoji('Müller 👩‍🔧 さくら・ハウス ☀️ 1️⃣ Žižek №5')).toBe('Müller  さくら・ハウス   Žižek 5')
})
