/*
 * Checks which version rows a device gets from its category, type and reported versions.
 */
import { expect, test } from 'vitest'
import { versionsOf } from './tables.ts'

const charger = { moduleVersion: '2.0', deviceVersion: '1.4', lcdVersion: '1.1' }

// Empty and zero versions are dropped. The screen's version goes only where `typeScreen` is 0; a
// missing one counts as a screen.
test.each([
  ['an empty version', '1', '33', { armVersion: '', deviceVersion: '3.12', biVersion: 0 }, ['deviceVersion']],
  ['a charger without a screen', '2', '1', { ...charger, typeScreen: 0 }, ['moduleVersion', 'deviceVersion']],
  ['one with a screen after it', '2', '1', charger, ['moduleVersion', 'deviceVersion', 'lcdVersion']],
  ['a hub', '3', '1', { deviceVersion: '1.0' }, ['deviceVersion']],
])('versions: %s', (_, moduleType, deviceType, versions, keys) =>
  expect(versionsOf(moduleType, deviceType, versions).map(({ key }) => key)).toEqual(keys),
)
