/*
 * Builds the advanced page, with modes that depend on the safety code and a section for national
 * grid standards.
 */
import type { Words } from '../../../device/places.ts'
import { advancedOf, everyMode, modesBy, safetyCode } from '../families/threePhase/advanced.ts'
import { nationStandard } from './nationStandard.ts'

const usual = modesBy({ '01235': [7], '01245': [12], '0125': [16, 17, 18, 20, 24] })
function modes(at: Words) {
  const { Off, OverExcited1, UnderExcited1 } = everyMode
  // Code 5 has a fixed list of six modes. Any other code, and one that hasn't been read yet, gets
  // the usual ones.
  if (at(safetyCode) !== 5) return usual(at)
  return { Off, OverExcited1, UnderExcited1, '=PF-Watt': 3, '=Var-Volt': 4, '=Qmode': 5 }
}

export default advancedOf({
  modes,
  own: ['SafetyCode', nationStandard],
  tested: [9, 12, 38, 39],
})
