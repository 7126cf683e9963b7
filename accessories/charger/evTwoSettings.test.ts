/*
 * Checks which cloud details of a charger make the sections for phase switching and cable lock
 * appear.
 */
import { expect, test } from 'vitest'
import type { Words } from '../../device/places.ts'
import table from './evTwoSettings.ts'
import { evTwoFacts } from './facts.ts'

// Phase 1 hides phase switching. Type 5 keeps its lock because `onSite` is not set here. Attribute
// 2 sets flag 1, which hides the lock.
test.each([
  [{ typePower: 7, typePhase: 0, pileType: 3 }, ['Auto_phase_switching', 'cable_lock']],
  [{ typePower: 6, typePhase: 1, pileType: 5 }, ['cable_lock']],
  [{ typePower: 7, typePhase: 0, evChargerAttribute: 2 }, ['Auto_phase_switching']],
])('of a charger that is %j in the cloud, this can be set: %j', async (detail, expected) => {
  const device = { tokenId: 't', sn: 'WF1', inverterSn: 'XC1' }
  // Scene 0 comes first because phase switching needs exactly that value.
  const words = new Map([[51, 0], ...(await evTwoFacts({ post: async () => detail, device }))])
  const at: Words = (reg) => words.get(reg)
  const shown = table.filter(({ when }) => when!(at, at)).map(({ label }) => String(label))
  expect(shown.filter((label) => ['Auto_phase_switching', 'cable_lock'].includes(label))).toEqual(expected)
})
