/*
 * Checks that standard 44 is marked as unlisted for device type 15 on site, and not through the
 * cloud or for type 34, while the cloud has told no names.
 */
import { expect, test } from 'vitest'
import { deviceType, onSite } from '../../device/facts.ts'
import { gridStandards } from './gridStandards.ts'

test.each([
  [15, 1, [44]],
  [15, 0, []],
  [34, 1, []],
])('a device of type %i, on site: %i, leaves out the standards %j', (type, local, codes) => {
  const facts = new Map([
    [deviceType, type],
    [onSite, local],
  ])
  const options = Object.values(gridStandards((register) => facts.get(register)))
  expect(options.flatMap((option) => (typeof option === 'object' && option.unlisted ? option.code : []))).toEqual(codes)
})
