/*
 * Checks what a message shows for its kind, and that the summary takes over when its content is
 * unreadable or its kind unknown. No words are loaded, so the expected texts are keys of the
 * catalog.
 */
import { expect, test } from 'vitest'
import { sayingOf, titleOf } from './kinds.ts'
import type { PlatformMessage } from './requests.ts'

const message = (title: string, contentPath?: string): PlatformMessage => {
  return { id: '1', readStatus: 0, title, summary: 'In short', createTime: '2026-05-01 08:00:00', contentPath }
}

test('a message shows what its kind tells, and its summary where that can’t be read', () => {
  const inherited = { orginInverterSn: 'A1', targetInverterSn: 'B2' }
  const text = (title: string, content?: string) => sayingOf(message(title, content)).text
  expect(text('CRM_INHERIT_SUCCESS', JSON.stringify({ ...inherited, endTime: '2034-01-01' }))).toContain(
    'instanceSucWord',
  )
  // The title still says success: the missing `endTime` alone selects the failure text.
  expect(text('CRM_INHERIT_SUCCESS', JSON.stringify(inherited))).toContain('instanceFailWord')
  // Cut-off JSON, a JSON null and no content at all give no object, so even known kinds must fall
  // back, and none may throw.
  for (const content of ['{"half', 'null', undefined])
    for (const title of ['UPGRADE_DEVICE_TITLE_MSG', 'CRM_INHERIT_SUCCESS', 'DPT_BUSINESS_INVITE_TITLE', 'NEWS'])
      expect(text(title, content)).toBe('In short')
  expect(titleOf(message('NEWS'))).toBe('NEWS')
})

test('an upgrade has a card for itself and for each firmware', () => {
  const cards = (sonList: object[]) =>
    sayingOf(message('UPGRADE_DEVICE_TITLE_MSG', JSON.stringify({ deviceSn: 'A1', sonList }))).cards!
  // The first card has values without a `version`, the second is just a heading; then one card
  // follows for each firmware.
  expect(cards([{ version: '2' }, { version: '3' }]).map(({ values }) => values?.version)).toEqual([
    undefined,
    undefined,
    '2',
    '3',
  ])
  // `time` isn't in the JSON: it comes from the message's `createTime`.
  expect(cards([])[0]!.values).toMatchObject({ deviceSn: 'A1', time: '2026-05-01 08:00:00' })
})
